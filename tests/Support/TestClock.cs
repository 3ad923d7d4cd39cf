using System.Diagnostics;
using VelModule.TimeUtility;

namespace Coppermere.Support;

/// <summary>
/// Sets the device's clock for all tests, so that they pass on every day. It starts on a Wednesday at noon, far from midnight, weekends and
/// seasons. Tests of other days move the game's clock.
/// </summary>
public static class TestClock
{
    public static void Set()
    {
        var start = new DateTime(2030, 5, 15, 12, 0, 0).ToUniversalTime();
        var watch = Stopwatch.StartNew();
        ServerTime.DeviceTime = () => start + watch.Elapsed;
    }
}
