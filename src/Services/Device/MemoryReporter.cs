namespace Tarnwick;

/// <summary>Writes into the log how much memory the game uses whenever the device runs short of it.</summary>
public sealed class MemoryReporter
{
    private bool _isRunning;

    private static MemoryReporter Here => GameLoop.Current.The<MemoryReporter>();

    public static void StartReporting()
    {
        if (Here._isRunning) Debugger.Warning("MemoryReporter is already running.");
        Here._isRunning = true;
    }

    /// <param name="level">How short it is; larger is worse.</param>
    /// <param name="pss">Megabytes that the game uses.</param>
    public static void OnTrimMemory(int level, string pss)
    {
        if (Here._isRunning) Debugger.Info($"MemoryReporter.OnTrimMemory({level}) : {pss}/{GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20}mb");
    }
}
