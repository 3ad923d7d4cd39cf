using System.Diagnostics;
using VovUzorudid.AnalyticsBase;

namespace VelModule.CommonLog;

/// <summary>Logs how long the player waited for the first page.</summary>
public static class BootTimeLogger
{
    /// <summary>Seconds since the process started.</summary>
    internal static double SecondsSinceStart => Math.Round((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds, 1);

    public static void OnDidEnter()
    {
        var seconds = SecondsSinceStart;
        PreferenceSaver.Set("boottime", (float)seconds);
        AnalyticsHelper.LogEvent(Constants.BootTimeEventName, new EventParameters { { "seconds", seconds } });
    }
}
