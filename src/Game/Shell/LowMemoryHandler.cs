using Tarnwick;
using VovUzorudid.AnalyticsBase;

namespace Custom;

/// <summary>Frees unused memory when the computer runs low, at most once a minute.</summary>
public sealed class LowMemoryHandler
{
    private const double Pause = 60; // seconds between two cleanups
    private const float SecondsToCollect = 2; // time for the garbage collection, before its result is logged

    private double _lastApplyTime = Now;

    private static double Now => GameLoop.Current.Clock.RealNow;

    /// <summary>Frees memory if the computer's memory load was high at the last garbage collection.</summary>
    public void Check()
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
        await World.Current.Waits.NextFrame(); // waits a frame, because objects are destroyed at the end of the frame
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false); // collects in the background, because the player may be making a move
        await World.Current.Waits.Seconds(SecondsToCollect);
        AnalyticsHelper.LogEvent("After_LowMemoryHandler_OnLowMemory", GC.GetTotalMemory(forceFullCollection: false));
    }
}
