using System.Globalization;
using VelModule.Network;
using VelModule.TimeUtility;

namespace Coppermere.Services.Tests;

public sealed class ServerTimeTests : ServicesFixture
{
    private static readonly DateTime TimeOnServer = new(2024, 1, 31, 23, 59, 59, DateTimeKind.Utc);

    private string _answer = "";

    [SetUp]
    public void AddServer()
    {
        Configure("""{ "timeUrl": "https://game.invalid/time", "hosts": { "game.invalid": "clock" } }""");
        LocalServers.Add("clock", (_, _) => _answer.Length > 0 ? LocalServers.Text(_answer) : throw new InvalidOperationException("clock"));
    }

    [Test]
    public void Server_time_recovers_after_a_failure()
    {
        _answer = "2024-01-31 23:59:59";
        ServerTime.Instance.Initialize();
        Wait(seconds: 10);
        Assert.That(ServerTime.Instance.State, Is.EqualTo(ServerTimeState.Invalid).Or.EqualTo(ServerTimeState.Receiving));
        Assert.That(ServerTime.Instance.GetServerTime(), Is.EqualTo(ServerTime.DeviceTime()).Within(2).Seconds);

        _answer = TimeOnServer.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture);
        Wait(seconds: 3);
        Assert.That(ServerTime.Instance.IsValidServerTime);
        Assert.That(ServerTime.Instance.GetServerTime(), Is.EqualTo(TimeOnServer).Within(2).Seconds);

        _answer = "";
        Wait(seconds: 310);
        Assert.That(ServerTime.Instance.IsValidServerTime, Is.False);
        _answer = TimeOnServer.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture);
        Wait(seconds: 3);
        Assert.That(ServerTime.Instance.IsValidServerTime);
    }

    [Test]
    public void Failing_time_listener_does_not_affect_the_others()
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
}
