namespace Coppermere.Player.Tests;

public sealed class LevelRecordTests : NewPlayer
{
    // The first stored record is from before stars were stored, the second has the field names of early versions.
    [TestCase("""{"levelOneBasedIndex":5,"StraightFailCount":4}""", 0, 0, 4)]
    [TestCase("""{"lobi":5,"sc":2,"fc":1,"sfc":3,"dirty":0}""", 2, 1, 3)]
    [TestCase("""{"levelOneBasedIndex":5,"StarCount":0,"FailCount":2,"StraightFailCount":1,"dirty":1}""", 0, 2, 1)]
    [TestCase("""{"levelOneBasedIndex":5,"StarCount":99}""", 3, 0, 0)]
    [TestCase("damaged", 0, 0, 0)]
    public void Records_of_all_versions_are_read(string stored, int stars, int failsBeforeWin, int failsInARow)
    {
        PlayerInfo.Clear(10);
        Preferences.Current.SetString("USER_LEVEL_DATA_CONTEXT_KEY_5", stored);
        Assert.That((StarCount.Get(5), BeforeClearFailCount.Get(5), FailCount.Get(5)),
            Is.EqualTo((stars, failsBeforeWin, failsInARow)));
    }

    [Test]
    public void Changing_one_count_keeps_the_others()
    {
        StarCount.Set(5, 2);
        BeforeClearFailCount.Add(5);
        FailCount.Add(5);
        FailCount.Reset(5);
        Assert.That((StarCount.Get(5), BeforeClearFailCount.Get(5), FailCount.Get(5)), Is.EqualTo((2, 1, 0)));
    }

    [Test]
    public void Event_is_raised_for_each_change_of_a_record()
    {
        var changes = new List<(int, int, int, int)>();
        LevelInfoWrapper.Changed += data => changes.Add((data.Level, data.StarCount, data.FailCount, data.StraightFailCount));
        LevelJournal.Current.Lose(5);
        StarCount.Raise(5, 2);
        StarCount.Raise(5, 1);
        Assert.That(changes, Is.EqualTo(new[] { (5, 0, 0, 1), (5, 0, 1, 1), (5, 2, 1, 1) }));
    }

    [Test]
    public void Best_number_of_stars_is_kept()
    {
        foreach (var stars in new[] { 1, 3, 0, 2 }) LevelJournal.Current.Restore(5, stars);
        Assert.That((StarCount.Get(5), PlayerInfo.HighestAttemptedLevelIndex), Is.EqualTo((3, 5)));
    }

    [Test]
    public void Total_number_of_stars_counts_only_cleared_levels()
    {
        foreach (var level in new[] { 1, 2, 3 }) StarCount.Set(level, level);
        Assert.That(StarCount.CalculateTotal(), Is.Zero);
        PlayerInfo.Clear(2);
        Assert.That(StarCount.CalculateTotal(), Is.EqualTo(3));
    }

    [Test]
    public void Records_from_a_saved_game_are_stored()
    {
        StarCount.Set(51, 3);
        BeforeClearFailCount.Add(100);
        var saved = ULDL.LoadFromClient(1).ToJsonStr();
        Assert.That(saved, Does.StartWith("""{"sData":"3,0,0.0,0,0.""").And.EndWith("""0,0,0.0,1,0.","Key":"ULDL@1","ConverterKey":"ULDL","Index":1}"""));

        Preferences.Current = new();
        foreach (var damaged in new[] { saved.Replace("3,0,0.", ""), saved.Replace("1,0.", "x,0.") })
            Assert.That(() => ULDL.Read(1, damaged), Throws.TypeOf<FormatException>());
        ULDL.Read(1, saved).SaveToClient();
        Restart();
        Assert.That((StarCount.Get(51), BeforeClearFailCount.Get(100)), Is.EqualTo((3, 1)));
    }
}
