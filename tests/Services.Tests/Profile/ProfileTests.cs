using Tarnwick;
using VelModule.DataSetManager;
using VelModule.TimeUtility;
using VovUzorudid.Diagnostics;

namespace Coppermere.Services.Tests;

public sealed class ProfileTests : ServicesFixture
{
    [Test]
    public void Device_id_and_first_version_are_kept()
    {
        StartServices();
        Assert.That(Profile.IsVersionChanged, Is.False);
        Assert.That(Profile.VID, Does.Match("^[0-9a-f]{32}$"));

        var id = Profile.VID;
        Preferences.Current.SetString("CurrentVersion", "23.0101.00");
        Preferences.Current.SetString("InstallVersion", "22.0101.00");
        Restart();
        StartServices();
        Assert.That((Profile.VID, Profile.InstallVersion, Profile.IsVersionChanged), Is.EqualTo((id, "22.0101.00", true)));
        Assert.That(Platform.Version, Does.Match(@"^\d\d\.\d{4}\.\d\d$"));
    }

    [SetCulture("th-TH")] // the Thai calendar is 543 years ahead
    [TestCase("2025-03-01 09:05:07")]
    [TestCase("1/3/2568 09:05:07")]
    public void Installation_date_does_not_depend_on_the_calendar(string stored)
    {
        Preferences.Current.SetString("installed", stored);
        for (var run = 0; run < 2; run++)
            Assert.That(Profile.InstallTime, Is.EqualTo(new DateTime(2025, 3, 1, 9, 5, 7)));
    }

    [TestCase("")]
    [TestCase("2025-13-01 09:05:07")]
    public void Damaged_installation_date_is_replaced_by_the_current_time(string stored)
    {
        Preferences.Current.SetString("installed", stored);
        var first = Profile.InstallTime;
        Assert.That((first, Profile.InstallTime), Is.EqualTo((first, first)));
        Assert.That(first, Is.EqualTo(ServerTime.DeviceTime()).Within(TimeSpan.FromMinutes(1)));
    }

    [Test]
    public void Playing_time_of_the_day_counts_each_second_once()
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
    public void Frame_rate_is_the_average_of_the_last_minutes()
    {
        Assert.That(Profile.FPS, Is.Zero);
        Profile.UpdateFPSHistory(6000);
        for (var i = 0; i < 60; i++) Profile.UpdateFPSHistory(30);
        for (var i = 0; i < 60; i++) Profile.UpdateFPSHistory(60);
        Assert.That(Profile.FPS, Is.EqualTo(45), "the first measurement is too old");
    }

    [Test]
    public void User_level_switches_cheats_and_logs()
    {
        var calls = 0;
        Profile.OnCompleteSetUserLv += () => calls++;
        Profile.SetUserLv(1024 | (1 << 27));
        Assert.That((Profile.IsEnableCheat, Profile.IsLogLocal, Debugger.EnableLocalLog), Is.EqualTo((true, false, false)));
        Profile.SetUserLv(1 << 29);
        Assert.That((Profile.IsEnableCheat, Profile.IsLogLocal, Debugger.EnableLocalLog), Is.EqualTo((false, true, true)));
        Profile.SetUserLv(0);
        Assert.That((Profile.IsLogLocal, Debugger.EnableLocalLog, calls), Is.EqualTo((false, false, 3)));
    }

    [Test]
    public void User_level_is_restored_at_the_next_start()
    {
        Profile.SetUserLv((1 << 23) | (1 << 29));
        Debugger.EnableLocalLog = false; // the log is off when a process starts
        Restart();
        Profile.Init(new Progress<float>());
        Assert.That((Profile.IsEchoInput, Debugger.EnableLocalLog), Is.EqualTo((true, true)));
        Profile.SetUserLv(0);
    }

    [TestCase(1024, "SU(False) LL(False) LR(False) EC(False) AT(False) DA(False) EI(False) IW(False) FQ(1)")]
    [TestCase(0x48000300, "SU(True) LL(False) LR(False) EC(True) AT(False) DA(False) EI(False) IW(False) FQ(0.75)")]
    public void Profile_text_lists_the_flags(int level, string text)
    {
        Profile.SetUserLv(level);
        Assert.That(Profile.ToString(), Is.EqualTo(text));
    }

    [Test]
    public void First_set_of_levels_is_kept_after_an_update()
    {
        Profile.SetPrefix(".A");
        Assert.That(Profile.InstallPrefix, Is.EqualTo(".A"));
        Profile.InstallVersion = "22.0101.00";
        Profile.SetPrefix(".B");
        Assert.That((Profile.Prefix, Profile.InstallPrefix), Is.EqualTo((".B", ".A")));
    }

    [Test]
    public void Prefix_follows_the_set_of_levels()
    {
        DataSetManager sets = new(new([new("MASTER", 100, true), new("B", 0, true)], UpdateOption.MaintainDataSet), new(), "", isOldPlayer: false);
        Profile.FollowLevelSet(sets);
        Assert.That(Profile.Prefix, Is.EqualTo(".MASTER"));
        sets.SetDataSet("B");
        Assert.That(Profile.Prefix, Is.EqualTo(".B"));
    }

    private void Play(int seconds)
    {
        _ = Profile.ElapseTime; // reading the time starts the session
        Wait(seconds);
    }
}
