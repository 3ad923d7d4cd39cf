using Tarnwick;
using VelModule.DataSetManager;
using VovUzorudid.Diagnostics;

namespace Coppermere.Services.Tests;

public sealed class ProfileTests : ServicesFixture
{
    [Test]
    public void The_device_keeps_its_name_and_the_version_with_which_the_player_began()
    {
        StartServices();
        Assert.That(Profile.IsVersionChanged, Is.False);
        Assert.That(Profile.VID, Does.Match("^[0-9a-f]{32}$"));

        var name = Profile.VID;
        Preferences.Current.SetString("CurrentVersion", "23.0101.00");
        Preferences.Current.SetString("InstallVersion", "22.0101.00");
        Restart();
        StartServices();
        Assert.That((Profile.VID, Profile.InstallVersion, Profile.IsVersionChanged), Is.EqualTo((name, "22.0101.00", true)));
        Assert.That(Platform.Version, Does.Match(@"^\d\d\.\d{4}\.\d\d$"));
    }

    [SetCulture("th-TH")] // counts 543 years more
    [TestCase("2025-03-01 09:05:07")]
    [TestCase("1/3/2568 09:05:07")]
    public void The_day_of_the_installation_is_the_same_in_every_calendar(string stored)
    {
        Preferences.Current.SetString("installed", stored);
        for (var run = 0; run < 2; run++)
            Assert.That(Profile.InstallTime, Is.EqualTo(new DateTime(2025, 3, 1, 9, 5, 7)));
    }

    [TestCase("")]
    [TestCase("2025-13-01 09:05:07")]
    public void Who_has_a_damaged_day_of_installation_plays_on_and_counts_from_now(string stored)
    {
        Preferences.Current.SetString("installed", stored);
        var first = Profile.InstallTime;
        Assert.That((first, Profile.InstallTime), Is.EqualTo((first, first)));
        Assert.That(first, Is.EqualTo(DateTime.UtcNow).Within(TimeSpan.FromMinutes(1)));
    }

    [Test]
    public void Each_second_of_a_day_counts_once()
    {
        Play(seconds: 10);
        Assert.That(Profile.DailySessionTime, Is.EqualTo(10).Within(0.1));
        Play(seconds: 5);
        Assert.That(Profile.DailySessionTime, Is.EqualTo(15).Within(0.1));
        Assert.That(Profile.DailySessionTime, Is.EqualTo(15).Within(0.1));
        Restart();
        Play(seconds: 1);
        Assert.That(Profile.DailySessionTime, Is.EqualTo(16).Within(0.1));
    }

    [Test]
    public void The_frame_rate_is_that_of_the_last_minutes()
    {
        Assert.That(Profile.FPS, Is.Zero);
        Profile.UpdateFPSHistory(6000);
        for (var i = 0; i < 60; i++) Profile.UpdateFPSHistory(30);
        for (var i = 0; i < 60; i++) Profile.UpdateFPSHistory(60);
        Assert.That(Profile.FPS, Is.EqualTo(45), "the first one is too old");
    }

    [Test]
    public void The_user_level_says_what_a_tester_may_do()
    {
        var told = 0;
        Profile.OnCompleteSetUserLv += () => told++;
        Profile.SetUserLv(1024 | (1 << 27));
        Assert.That((Profile.IsEnableCheat, Profile.IsLogLocal, Debugger.EnableLocalLog), Is.EqualTo((true, false, false)));
        Profile.SetUserLv(1 << 29);
        Assert.That((Profile.IsEnableCheat, Profile.IsLogLocal, Debugger.EnableLocalLog), Is.EqualTo((false, true, true)));
        Profile.SetUserLv(0);
        Assert.That((Profile.IsLogLocal, Debugger.EnableLocalLog, told), Is.EqualTo((false, false, 3)));
    }

    [Test]
    public void A_level_that_was_set_holds_from_the_next_start_on()
    {
        Profile.SetUserLv((1 << 23) | (1 << 29));
        Debugger.EnableLocalLog = false; // as in a new process
        Restart();
        Profile.Init(new Progress<float>());
        Assert.That((Profile.IsEchoInput, Debugger.EnableLocalLog), Is.EqualTo((true, true)));
        Profile.SetUserLv(0);
    }

    [TestCase(1024, "SU(False) LL(False) LR(False) EC(False) AT(False) DA(False) EI(False) IW(False) FQ(1)")]
    [TestCase(0x48000300, "SU(True) LL(False) LR(False) EC(True) AT(False) DA(False) EI(False) IW(False) FQ(0.75)")]
    public void The_log_tells_what_is_different_for_a_player(int level, string text)
    {
        Profile.SetUserLv(level);
        Assert.That(Profile.ToString(), Is.EqualTo(text));
    }

    [Test]
    public void The_levels_with_which_a_player_began_are_known_after_an_update()
    {
        Profile.SetPrefix(".A");
        Assert.That(Profile.InstallPrefix, Is.EqualTo(".A"));
        Profile.InstallVersion = "22.0101.00";
        Profile.SetPrefix(".B");
        Assert.That((Profile.Prefix, Profile.InstallPrefix), Is.EqualTo((".B", ".A")));
    }

    [Test]
    public void The_profile_names_the_players_set_of_levels_at_once()
    {
        DataSetManager sets = new(new([new("MASTER", 100, true), new("B", 0, true)], UpdateOption.MaintainDataSet), new(), "", isOldPlayer: false);
        Profile.FollowLevelSet(sets);
        Assert.That(Profile.Prefix, Is.EqualTo(".MASTER"));
        sets.SetDataSet("B");
        Assert.That(Profile.Prefix, Is.EqualTo(".B"));
    }

    private void Play(int seconds)
    {
        _ = Profile.ElapseTime; // the session has begun
        Wait(seconds);
    }
}
