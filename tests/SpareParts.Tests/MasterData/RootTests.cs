using Data;
using Level = Data.Level;

namespace Coppermere.SpareParts.Tests.MasterData;

/// <summary>Uses a theme with two episodes of five levels each, and a theme with five levels.</summary>
public sealed class RootTests
{
    private readonly Preferences _preferences = Preferences.Current;
    private Root _root;

    [SetUp]
    public void Link()
    {
        Preferences.Current = new();
        _root = new();
        _root.Add("themes", Theme(5, 5), Theme(5));
        _root.Initialize();
    }

    [TearDown]
    public void Restore() => Preferences.Current = _preferences;

    [TestCase(0, 1, 1)]
    [TestCase(3, 4, 4)]
    [TestCase(4, 5, 4, TestName = "The last level of an episode repeats the previous number")]
    [TestCase(5, 6, 5)]
    [TestCase(9, 10, 8)]
    [TestCase(10, 11, 9, TestName = "The next theme continues the numbering")]
    public void Levels_are_numbered_across_all_themes(int index, int global, int seen)
    {
        var level = _root.GetLevelFromIndex(index)!;
        Assert.That((level.GlobalIndex, level.ViewIndex), Is.EqualTo((global, seen)));
        Assert.That(_root.GetThemeFromIndex(global), Is.SameAs(level.Theme));
        Assert.That(Root.GetEpisode(level.Theme, level)!.Levels, Does.Contain(level));
    }

    [Test]
    public void There_is_nothing_after_the_last_level() =>
        Assert.That((_root.TotalLevelCount, _root.GetLevelFromIndex(15), _root.GetThemeFromIndex(16), _root.Themes[1].Next, _root.Themes[1].Levels[4].Next),
            Is.EqualTo((15, default(Level), default(Theme), default(Theme), default(Level))));

    [Test]
    public void Levels_open_when_the_previous_one_is_won()
    {
        var theme = _root.Themes[0];
        foreach (var won in (int[])[0, 1, 3]) (theme.Levels[won].Context.Cleared, theme.Levels[won].Context.Grade) = (true, 2);
        Assert.That(theme.Levels.TakeWhile(level => level.Opened).Count(), Is.EqualTo(3));
        Assert.That((theme.ClearedLevelCount, theme.Cleared, theme.StarCount), Is.EqualTo((2, false, 6)));
        Assert.That(_root.Themes[1].Levels[0].Opened, Is.False, "its theme is closed");

        Assert.That((_root.StarCount, _root.TotalStarCount), Is.EqualTo((0, 6)), "there is no current theme yet");
        _root.CurrentTheme = theme;
        Assert.That(_root.StarCount, Is.EqualTo(6));
    }

    [Test]
    public void Counters_are_saved_immediately()
    {
        _root.Themes[0].Levels[0].StraightFailCount = 3;
        Assert.That(Preferences.Current.GetString("level"), Does.Contain("\"StraightFailCount\":3"));
    }

    [Test]
    public void Type_and_numbers_of_entities_come_from_the_level_data()
    {
        var level = new Level();
        level.Set("isTimerGame", true);
        level.Set("isClearBlockerGame", true);
        level.Add("panels", 18, 22, 6, 25);
        level.Add("backlayers", 0, -1, 2);
        Assert.That((level.Type, level.CakeCount, level.FruitsPizzaCount, level.SnowCount, level.BacklayersCount, level.MoveBombCount),
            Is.EqualTo((LEVEL_TYPE.YELLOW, 16, 4, 1, 4, 0)));
    }

    private static Theme Theme(params int[] episodes)
    {
        var theme = new Theme();
        theme.Set("key", $"theme of {episodes.Sum()}");
        foreach (var count in episodes)
        {
            var episode = new Episode();
            episode.Set("count", $"{count}");
            theme.Add("episodes", episode);
            for (var i = 0; i < count; i++)
            {
                var level = new Level();
                level.Set("key", "level");
                theme.Add("levels", level);
            }
        }
        return theme;
    }
}
