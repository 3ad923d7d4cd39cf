using Tarnwick;
using VovUzorudid.AnalyticsBase;

namespace Coppermere.Services.Tests;

public sealed class AnalyticsTests : ServicesFixture
{
    [Test]
    public void Events_are_sent_only_while_the_player_agrees()
    {
        var service = new Service();
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FLECHET, service));
        AnalyticsHelper.LogEvent("before");
        StartServices();
        Assert.That(service.Events, Is.Empty);
        Platform.IsTOSAgreed = true;
        Platform.IsTargetingAdsAgreed = false; // the answer about targeted ads must not affect analytics
        AnalyticsHelper.LogEvent("between");
        Platform.IsTOSAgreed = false;
        AnalyticsHelper.LogEvent("after");
        Assert.That(service.Events, Is.EqualTo(["TOS_Agreed v1=1", "Targeting_Ads_Agreed v1=0", "between", "stop"]));
    }

    [Test]
    [SetCulture("de-DE")]
    public void Event_names_and_numbers_do_not_depend_on_the_locale()
    {
        var service = new Service();
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FLECHET, service));
        Platform.IsTOSAgreed = true;
        service.Events.Clear();
        AnalyticsHelper.LogEvent("level-up", 3, 1.5, null);
        AnalyticsHelper.LogEvent("level_up", new EventParameters { { "a b", -0.5f } });
        Assert.That(service.Events, Is.EqualTo(["level_up v1=3 v2=1.5 v3=", "level_up a_b=-0.5"]));
    }

    [TestCase("available", "1 2 3")]
    [TestCase("late", "1 2 3")]
    [TestCase("unavailable", "")]
    [TestCase("slow", "")]
    [TestCase("broken at the start", "")]
    [TestCase("broken", "")]
    public void Failing_service_does_not_affect_the_others(string state, string events)
    {
        var (service, other) = (new Service { State = state }, new Service());
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FIREBASE, service));
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FLECHET, other));
        Platform.IsTOSAgreed = true;
        foreach (var name in "123") AnalyticsHelper.LogEvent($"{name}");
        Wait(seconds: 9);
        var names = "123".Select(name => $"{name}");
        Assert.That(other.Events, Is.EqualTo(["TOS_Agreed v1=1", .. names]));
        Assert.That(string.Join(' ', service.Events.Skip(1)), Is.EqualTo(events));
        Assert.That(TakeErrors(), Has.Length.EqualTo(state.StartsWith("broken", StringComparison.Ordinal) ? 1 : 0), "the failure is logged once");
    }

    [Test]
    public void Unsent_events_are_sent_after_the_next_start()
    {
        Platform.IsTOSAgreed = true;
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FIREBASE, new Service { State = "slow" }) { MaxTextLength = 5 });
        AnalyticsHelper.LogEvent("last", new EventParameters { { "words", "farewell" }, { "count", 123456 } });
        Loop.App.Quit();
        for (var start = 0; start < 2; start++)
        {
            Restart();
            var (service, other) = (new Service(), new Service());
            AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FIREBASE, service));
            AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FLECHET, other));
            BackupHandler.AfterSceneLoad();
            Assert.That(service.Events.Count(text => text == "last words=fa___ count=123456"), Is.EqualTo(start == 0 ? 1 : 0));
            Assert.That(other.Events, Is.Empty);
        }
    }

    [TestCase("{")]
    [TestCase("""[null, { "eventName": "last", "analyticsType": 4 }]""")]
    public void Unreadable_stored_events_are_deleted(string stored)
    {
        const string Key = "VovUzorudid_BackupLogs_Objects";
        Preferences.Current.SetString(Key, stored);
        BackupHandler.AfterSceneLoad();
        Assert.That(Preferences.Current.HasKey(Key), Is.False);
    }

    [Test]
    public void Only_one_sender_per_service_is_allowed()
    {
        var (first, second) = (new Service(), new Service());
        var (sender, other) = (new ServiceSender(ANALYTICS_TYPE.FLECHET, first), new ServiceSender(ANALYTICS_TYPE.FLECHET, second));
        Platform.IsTOSAgreed = true;
        Assert.That((AnalyticsHelper.AddSender(sender), AnalyticsHelper.AddSender(other)), Is.EqualTo((true, false)));
        AnalyticsHelper.LogEvent("1");
        Assert.That((AnalyticsHelper.RemoveSender(sender), AnalyticsHelper.AddSender(other)), Is.EqualTo((true, true)));
        AnalyticsHelper.LogEvent("2");
        Assert.That((first.Events, second.Events), Is.EqualTo((new[] { "1" }, new[] { "2" })));
    }

    [Test]
    public void Events_from_other_threads_are_sent_on_the_game_thread()
    {
        var service = new Service();
        Platform.IsTOSAgreed = true;
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FLECHET, service));
        Task.Run(() => AnalyticsHelper.LogEvent("late")).Wait();
        Assert.That(service.Events, Is.Empty);
        Loop.Step();
        Assert.That(service.Events, Is.EqualTo(["late"]));
    }

    [Test]
    public void First_levels_have_their_own_events_and_stages_end_once()
    {
        var service = new Service();
        Platform.IsTOSAgreed = true;
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FIREBASE, service));
        foreach (var level in (int[])[5, 6])
        {
            Assert.That(AnalyticsHelper.StartStageEvent($"stage{level}", level));
            Assert.That(AnalyticsHelper.EndStageEvent(state: true, level));
            Assert.That(AnalyticsHelper.EndStageEvent(state: true, level), Is.False);
        }
        Assert.That(service.Events, Is.EqualTo(
        [
            "enter_level5 v1=1", "level_start level_name=stage5", "cleared_level5 v1=1", "level_end level_name=stage5",
            "level_start level_name=stage6", "level_end level_name=stage6",
        ]));
    }

    [TestCase("off", "unavailable")]
    [TestCase("slow", "slow")]
    [TestCase("broken", "broken at the start")]
    public void Start_does_not_wait_for_servers(string server, string state)
    {
        Configure($$"""{ "remoteConfigurationUrl": "https://makers.invalid/", "hosts": { "makers.invalid": "{{server}}" } }""");
        Platform.IsTOSAgreed = true;
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FIREBASE, new Service { State = state }));
        Module.AddModuleContext(new RemoteConfiguration());
        var start = Platform.InitAsync();
        for (var frame = 0; frame < 30 && !start.IsCompleted; frame++) Loop.Step();
        Assert.That(start.IsCompletedSuccessfully);
        TakeErrors();
    }

    [Test]
    public void Event_file_has_one_line_per_event_and_limited_size()
    {
        var folder = Directory.CreateTempSubdirectory();
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FLECHET, new EventFile(folder.FullName, "game") { MaxBytes = 1000 }));
        Platform.IsTOSAgreed = true;
        for (var level = 0; level < 100; level++) AnalyticsHelper.LogEvent("level", new EventParameters { { "name", "Größe \"5\"\n" }, { "level", level } });
        var files = folder.GetFiles().OrderByDescending(file => file.Name.Length).ToArray();
        Assert.That(files.Select(file => file.Name), Is.EqualTo(["game.before.txt", "game.txt"]));
        Assert.That(files.Sum(file => file.Length), Is.LessThan(2500));
        var last = File.ReadLines(files[1].FullName).Last();
        Assert.That(last, Does.EndWith("""
            "event":"level","name":"Größe \"5\"\n","level":99}
            """));
    }

    private sealed class Service : IEventService
    {
        public string State { get; init; } = "available";

        public List<string> Events { get; } = [];

        public async Task<bool> Start()
        {
            if (State == "broken at the start") throw new IOException(State);
            if (State is "late" or "slow") await GameLoop.Current.Waits.RealSeconds(State == "late" ? 5 : 1e9f);
            return State != "unavailable";
        }

        public void LogEvent(string eventName, EventParameters parameters)
        {
            if (State == "broken") throw new IOException(State);
            Events.Add(string.Join(' ', [eventName, .. parameters.ToStringDictionary().Select(value => $"{value.Key}={value.Value}")]));
        }

        public void Stop() => Events.Add("stop");
    }
}
