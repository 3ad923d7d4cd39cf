using System.Diagnostics;
using VovUzorudid.AnalyticsBase;

namespace VelModule.CommonLog;

/// <summary>Tells how long the player waited until he saw the first page, and remembers it.</summary>
public static class BootTimeLogger
{
    /// <summary>Counted from the start of the game's process.</summary>
    internal static double SecondsSinceStart => Math.Round((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds, 1);

    public static void OnDidEnter()
    {
        var seconds = SecondsSinceStart;
        Remember.Set("boottime", (float)seconds);
        AnalyticsHelper.LogEvent(Constants.BootTimeEventName, new EventParameters { { "seconds", seconds } });
    }
}
