using System.Globalization;
using System.Text.Json;
using Tarnwick;
using VelModule.Network;
using VelModule.TimeUtility;
using VelModule.TimeUtility.Implements;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.AnalyticsFlechet;

namespace Coppermere.Services.Tests;

public sealed class LogServerTests : ServicesFixture
{
    private string _folder;
    private int _daysAhead;

    private string PendingFolder => Path.Combine(_folder, "pending");

    [SetUp]
    public void Open()
    {
        _folder = Directory.CreateTempSubdirectory().FullName;
        LocalServers.Add("time", (_, _) =>
            LocalServers.Text(DateTime.UtcNow.AddDays(_daysAhead).ToString(TarnwickTimeGetter.Format, CultureInfo.InvariantCulture)));
        LocalServers.Add("counts", new LocalLogServer(new(_folder, "game")).Answer);
        Play("counts");
    }

    [Test]
    public void Events_reach_the_server_immediately()
    {
        Platform.AddAd(0.5f, isRewarded: true);
        AnalyticsHelper.LogEvent("last", new EventParameters { { "words", "süß & 100 %" } });
        Assert.That(Directory.Exists(PendingFolder), Is.False);
        var line = JsonSerializer.Deserialize<Dictionary<string, string>>(ReceivedLines().Last())!;
        Assert.That((line["event"], line["words"], line["vid"], line["v"]), Is.EqualTo(("last", "süß & 100 %", Profile.VID, Platform.Version)));
        Assert.That((line["ltv"], line["iaa_reward_imp"], line["agreed_ad_targeting"]), Is.EqualTo(("0.5", "1", "False")));
    }

    [TestCase("off", 5, "1 2 3 4")]
    [TestCase("slow", 5, "1 2 3 4")]
    [TestCase("broken", 5, "1 2 3 4")]
    [TestCase("broken", 160, "2 3 4")] // a refused event is dropped after several attempts
    [TestCase("off", 600, "1 2 3 4")]
    public void Unsent_events_are_repeated_until_the_server_answers(string server, int seconds, string received)
    {
        Play(server);
        AnalyticsHelper.LogEvent("1");
        AnalyticsHelper.LogEvent("2");
        AnalyticsHelper.LogEvent("3");
        Wait(seconds);
        Play("counts");
        AnalyticsHelper.LogEvent("4");
        Wait(seconds: 5);
        Assert.That(ReceivedEvents(), Is.EqualTo(received));
    }

    [TestCase("withdrawn", "")]
    [TestCase("too old", "2")]
    public void Old_or_withdrawn_events_are_never_sent(string reason, string received)
    {
        Play("off");
        AnalyticsHelper.LogEvent("1");
        if (reason == "withdrawn") Platform.IsTOSAgreed = false;
        else foreach (var file in Directory.GetFiles(PendingFolder)) File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(-4));
        Play("counts", isAgreed: reason != "withdrawn");
        AnalyticsHelper.LogEvent("2");
        Wait(seconds: 5);
        Assert.That(ReceivedEvents(), Is.EqualTo(received));
        Assert.That(Directory.GetFiles(PendingFolder), Is.Empty);
    }

    [Test]
    public void Events_wait_for_the_server_time_and_use_it()
    {
        _daysAhead = 100;
        Play("counts", clock: "off");
        AnalyticsHelper.LogEvent("1");
        Wait(seconds: 5);
        Assert.That(ReceivedEvents(), Is.Empty);
        Play("counts");
        AnalyticsHelper.LogEvent("2");
        Wait(seconds: 5);
        var ahead = ReceivedLines().Select(line => JsonSerializer.Deserialize<Dictionary<string, string>>(line)!)
            .Select(log => (log["event"],
                (DateTime.Parse(log["logdate"], CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal) - DateTime.UtcNow).TotalDays > 99));
        Assert.That(ahead, Is.EqualTo([("1", true), ("2", true)]));
    }

    /// <summary>Starts the game anew, with the given built-in servers for analytics and for the time.</summary>
    private void Play(string server, bool isAgreed = true, string clock = "time")
    {
        Restart();
        Configure($$"""
            {
                "timeUrl": "https://time.invalid/", "logUrl": "https://counts.invalid/",
                "hosts": { "time.invalid": "{{clock}}", "counts.invalid": "{{server}}" }
            }
            """);
        ServerTime.Instance.Initialize();
        Platform.IsTOSAgreed = isAgreed;
        AnalyticsHelper.AddSender(new AnalyticsFlechetSender(PendingFolder));
    }

    private string[] ReceivedLines() => File.Exists(Path.Combine(_folder, "game.txt")) ? File.ReadAllLines(Path.Combine(_folder, "game.txt")) : [];

    private string ReceivedEvents() => string.Join(' ', ReceivedLines().Select(line => JsonSerializer.Deserialize<Dictionary<string, string>>(line)!["event"]));
}
