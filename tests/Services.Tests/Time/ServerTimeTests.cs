using System.Globalization;
using VelModule.Network;
using VelModule.TimeUtility;
using VelModule.TimeUtility.Implements;

namespace Coppermere.Services.Tests;

public sealed class ServerTimeTests : ServicesFixture
{
    private static readonly DateTime Told = new(2024, 1, 31, 23, 59, 59, DateTimeKind.Utc);

    private string _answer = "";

    [SetUp]
    public void PutUpServer()
    {
        Configure("""{ "timeUrl": "https://game.invalid/time", "hosts": { "game.invalid": "clock" } }""");
        LocalServers.Add("clock", (_, _) => _answer.Length > 0 ? LocalServers.Text(_answer) : throw new InvalidOperationException("clock"));
    }

    [Test]
    public void The_server_tells_the_time_and_comes_back_after_a_failure()
    {
        _answer = "2024-01-31 23:59:59";
        ServerTime.Instance.Initialize();
        Wait(seconds: 10);
        Assert.That(ServerTime.Instance.State, Is.EqualTo(ServerTimeState.Invalid).Or.EqualTo(ServerTimeState.Receiving));
        Assert.That(ServerTime.Instance.GetServerTime(), Is.EqualTo(DateTime.UtcNow).Within(2).Seconds);

        _answer = Told.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture);
        Wait(seconds: 3);
        Assert.That(ServerTime.Instance.IsValidServerTime);
        Assert.That(ServerTime.Instance.GetServerTime(), Is.EqualTo(Told).Within(2).Seconds);

        _answer = "";
        Wait(seconds: 310);
        Assert.That(ServerTime.Instance.IsValidServerTime, Is.False);
        _answer = Told.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture);
        Wait(seconds: 3);
        Assert.That(ServerTime.Instance.IsValidServerTime);
    }

    [Test]
    public void A_listener_that_fails_stops_neither_the_clock_nor_the_others()
    {
        var states = new List<ServerTimeState>();
        ServerTime.Instance.OnServerTimeStateChangedHandler += _ => throw new InvalidOperationException("listener");
        ServerTime.Instance.OnServerTimeStateChangedHandler += states.Add;
        _answer = "20240131235959";
        ServerTime.Instance.Initialize();
        Wait(seconds: 3);
        Assert.That(states, Is.EqualTo(new[] { ServerTimeState.Receiving, ServerTimeState.Valid }));
        Assert.That(TakeErrors(), Has.Length.EqualTo(2));
    }

    [TestCase("{ \"now\": 1700000000000, \"diff\": 1500 }", true, 1.5)]
    [TestCase("{ \"diff\": 1500 }", false, 0)]
    [TestCase("soon", false, 0)]
    public void Another_server_may_tell_it_and_lead_testers_through_time(string answer, bool isValid, double jump)
    {
        _answer = answer;
        var clock = ServerTime.Instance;
        clock.SwitchToCustomAPI("https://game.invalid/now");
        clock.Initialize();
        Wait(seconds: 3);
        Assert.That(clock.IsValidServerTime, Is.EqualTo(isValid));
        Assert.That(clock.JumpSec, Is.EqualTo(jump).Within(0.001));
        if (!isValid) return;
        var told = new DateTime(2023, 11, 14, 22, 13, 20, DateTimeKind.Utc);
        Assert.That(clock.GetServerTime(), Is.EqualTo(told).Within(1).Seconds);
        (clock.IsCheater, clock.JumpSec) = (true, 3600);
        Assert.That(clock.GetServerTime(), Is.EqualTo(told.AddHours(1)).Within(1).Seconds);
        Assert.That(clock.GetServerTime(withoutJump: true), Is.EqualTo(told).Within(1).Seconds);
    }

    [Test]
    public void A_server_that_is_asked_no_more_need_not_answer()
    {
        var ended = new TaskCompletionSource();
        Configure("""{ "hosts": { "game.invalid": "clock", "slow.invalid": "thinker" } }""");
        LocalServers.Add("thinker", async (_, stop) =>
        {
            stop.Register(ended.SetResult);
            await Task.Delay(Timeout.Infinite, stop);
            return new();
        });
        ServerTime.Instance.SwitchToCustomAPI("https://slow.invalid/");
        ServerTime.Instance.Initialize();
        Wait(seconds: 1);
        ServerTime.Instance.SwitchToCustomAPI("https://game.invalid/");
        Wait(seconds: 1); // patience would last longer
        Assert.That(ended.Task.Wait(TimeSpan.FromSeconds(5)));
    }

    [Test]
    public void Public_clocks_count_from_1900()
    {
        var answer = new byte[48];
        new byte[] { 0x83, 0xAA, 0x7E, 0x80, 0x80, 0, 0, 0 }.CopyTo(answer, 40); // 70 years, and half a second
        Assert.That(GoogleNTPTimeGetter.Read(answer), Is.EqualTo(DateTime.UnixEpoch.AddMilliseconds(500)));
    }
}
