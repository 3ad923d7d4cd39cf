using Tarnwick;
using VovUzorudid.AnalyticsBase;

namespace Custom;

/// <summary>Gives back what nobody sees when the computer runs out of memory, at most once a minute.</summary>
public sealed class LowMemoryHandler
{
    private const double Pause = 60; // seconds
    private const float SecondsToCollect = 2; // more than enough

    private double _lastApplyTime = Now;

    private static double Now => GameLoop.Current.Clock.RealNow;

    /// <summary>Asks how the last garbage collection found the computer.</summary>
    public void Look()
    {
        var memory = GC.GetGCMemoryInfo();
        if (memory.MemoryLoadBytes > memory.HighMemoryLoadThresholdBytes) OnLowMemory();
    }

    public void OnLowMemory()
    {
        if (Now - _lastApplyTime < Pause) return;
        _lastApplyTime = Now;
        MemoryReporter.OnTrimMemory(level: 1, $"{NativeInterface.GetUsedMemoryByMegabytes():0}");
        Free().Forget();
    }

    private static async Task Free()
    {
        AnalyticsHelper.LogEvent("LowMemoryHandler_OnLowMemory", GC.GetTotalMemory(forceFullCollection: false));
        Pool.ClearPrepared();
        await World.Current.Waits.NextFrame(); // until then they are still there
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false); // beside the game: the player may be in the middle of a move
        await World.Current.Waits.Seconds(SecondsToCollect);
        AnalyticsHelper.LogEvent("After_LowMemoryHandler_OnLowMemory", GC.GetTotalMemory(forceFullCollection: false));
    }
}
