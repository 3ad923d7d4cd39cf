namespace Tarnwick;

/// <summary>Logs the game's memory usage whenever the device runs low on memory.</summary>
public sealed class MemoryReporter
{
    private bool _isRunning;

    private static MemoryReporter Current => GameLoop.Current.GetSingleton<MemoryReporter>();

    public static void StartReporting()
    {
        if (Current._isRunning) Debugger.Warning("MemoryReporter is already running.");
        Current._isRunning = true;
    }

    /// <param name="level">How severe the lack of memory is; larger is worse.</param>
    /// <param name="pss">Memory used by the game, in megabytes.</param>
    public static void OnTrimMemory(int level, string pss)
    {
        if (Current._isRunning) Debugger.Info($"MemoryReporter.OnTrimMemory({level}) : {pss}/{GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20}mb");
    }
}
