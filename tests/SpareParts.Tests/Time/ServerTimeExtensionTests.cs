using VelModule.Network;
using VelModule.TimeUtility;
using VelModule.TimeUtility.Implements;

namespace Coppermere.SpareParts.Tests;

public sealed class ServerTimeExtensionTests : ServicesFixture
{
    [TestCase("{ \"now\": 1700000000000, \"diff\": 1500 }", true, 1.5)]
    [TestCase("{ \"diff\": 1500 }", false, 0)]
    [TestCase("soon", false, 0)]
    public void Custom_server_sets_the_time_and_the_offset_for_testers(string answer, bool isValid, double jump)
    {
        Configure("""{ "hosts": { "game.invalid": "clock" } }""");
        LocalServers.Add("clock", (_, _) => LocalServers.Text(answer));
        var clock = ServerTime.Instance;
        clock.SwitchToCustomAPI("https://game.invalid/now");
        clock.Initialize();
        Wait(seconds: 3);
        Assert.That(clock.IsValidServerTime, Is.EqualTo(isValid));
        Assert.That(clock.JumpSec, Is.EqualTo(jump).Within(0.001));
        if (!isValid) return;
        var expected = new DateTime(2023, 11, 14, 22, 13, 20, DateTimeKind.Utc);
        Assert.That(clock.GetServerTime(), Is.EqualTo(expected).Within(1).Seconds);
        (clock.IsCheater, clock.JumpSec) = (true, 3600);
        Assert.That(clock.GetServerTime(), Is.EqualTo(expected.AddHours(1)).Within(1).Seconds);
        Assert.That(clock.GetServerTime(withoutJump: true), Is.EqualTo(expected).Within(1).Seconds);
    }

    [Test]
    public void Switching_servers_cancels_the_running_request()
    {
        var ended = new TaskCompletionSource();
        Configure("""{ "hosts": { "game.invalid": "clock", "slow.invalid": "slow" } }""");
        LocalServers.Add("clock", (_, _) => LocalServers.Text("soon"));
        LocalServers.Add("slow", async (_, stop) =>
        {
            stop.Register(ended.SetResult);
            await Task.Delay(Timeout.Infinite, stop);
            return new();
        });
        ServerTime.Instance.SwitchToCustomAPI("https://slow.invalid/");
        ServerTime.Instance.Initialize();
        Wait(seconds: 1);
        ServerTime.Instance.SwitchToCustomAPI("https://game.invalid/");
        Wait(seconds: 1); // less than the timeout of the first request, so it doesn't end by itself
        Assert.That(ended.Task.Wait(TimeSpan.FromSeconds(5)));
    }

    [Test]
    public void NTP_time_starts_in_1900()
    {
        var answer = new byte[48];
        new byte[] { 0x83, 0xAA, 0x7E, 0x80, 0x80, 0, 0, 0 }.CopyTo(answer, 40); // 70 years and half a second after the start of 1900
        Assert.That(GoogleNTPTimeGetter.Read(answer), Is.EqualTo(DateTime.UnixEpoch.AddMilliseconds(500)));
    }
}
