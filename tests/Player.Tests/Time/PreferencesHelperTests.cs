namespace Coppermere.Player.Tests;

public sealed class PreferencesHelperTests : NewPlayer
{
    private const string Key = "TEST_KEY";

    [Test]
    public void Counters_restart_each_day_week_or_year()
    {
        PreferencesHelper.AddCountToday(Key, 1);
        PreferencesHelper.AddCountToday(Key, 1);
        PreferencesHelper.AddCountThisWeek("weekly", 3);
        PreferencesHelper.AddCountThisYear("yearly", 4);
        Assert.That(Counts(), Is.EqualTo((2, 3, 4)));
        Pass(minutes: 24 * 60);
        Assert.That(Counts().Daily, Is.Zero);
        Pass(minutes: 6 * 24 * 60);
        Assert.That(Counts().Weekly, Is.Zero);
        Pass(minutes: 366 * 24 * 60);
        Assert.That(Counts().Yearly, Is.Zero);
    }

    [Test]
    public void Marks_end_with_their_day_or_after_their_time()
    {
        PreferencesHelper.SetDidToday(Key, true);
        PreferencesHelper.SetDidNow("now", true);
        Assert.That(Marks(), Is.EqualTo((true, true)));
        Pass(minutes: 31);
        Assert.That(Marks().Recently, Is.False);
        Pass(minutes: 24 * 60);
        Assert.That(Marks().Today, Is.False);
    }

    [Test]
    public void Long_numbers_are_read_in_the_formats_of_all_versions(
        [Values(-1, 0xFFFF_FFFF, 0x1_8000_0000, long.MinValue)] long number, [Values] bool isOld)
    {
        if (isOld) Preferences.Current.SetString(Key, $"{number}");
        else PreferencesHelper.SetLong(Key, number);
        Assert.That((PreferencesHelper.GetLong(Key), PreferencesHelper.GetLong(Key)), Is.EqualTo((number, number)));
        Assert.That(PreferencesHelper.GetLong("never", number), Is.EqualTo(number));
    }

    [Test]
    [SetCulture("de-DE")]
    public void Dates_in_the_format_of_the_players_country_are_read()
    {
        Preferences.Current.SetString(Key, "2024.05.17 08:30:00");
        Assert.That(PreferencesHelper.GetDateTime(Key, default), Is.EqualTo(new DateTime(2024, 5, 17, 8, 30, 0)));
    }

    private static (int Daily, int Weekly, int Yearly) Counts() =>
        (PreferencesHelper.GetCountToday(Key), PreferencesHelper.GetCountThisWeek("weekly"), PreferencesHelper.GetCountThisYear("yearly"));

    private static (bool Today, bool Recently) Marks() =>
        (PreferencesHelper.GetDidToday(Key), PreferencesHelper.GetDidWithinTime("now", TimeSpan.FromMinutes(30)));
}
