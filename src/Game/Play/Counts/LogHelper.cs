using Ostrel;
using Tarnwick;
using VelModule.CommonLog;
using VelModule.TimeUtility;
using VovUzorudid.AnalyticsBase;

namespace Custom;

/// <summary>Sends analytics events about levels and the player's progress.</summary>
public static class LogHelper
{
    private static readonly int[] Milestones = [20, 30, 39, 53, 91]; // levels whose first win is logged as a milestone
    private static readonly int[] RetentionDays = [1, 2, 3, 7, 14, 28]; // days after installation on which a return is logged

    private static State Current => GameLoop.Current.GetSingleton<State>();

    /// <summary>Sends logs left over from the last run of the game, and logs that the player has returned.</summary>
    public static void Initialize()
    {
        Current.Loading = new();
        ClearInfoLogger.SendSavedLog();
        BackupHandler.AfterSceneLoad();
        if (Watchdog.TryGetStacktrace(out var stacktrace)) Debugger.Assert(false, $"Watchdog Exit: {stacktrace}");
        LogAFRetentionEvent();
    }

    /// <summary>Measures retention: logs the player's return on certain days after installation.</summary>
    private static void LogAFRetentionEvent()
    {
        var day = (ServerTime.DeviceTime() - Profile.InstallTime).Days;
        if (!RetentionDays.Contains(day)) return;
        AnalyticsHelper.LogEvent($"d{day}");
        AnalyticsHelper.LogEvent($"af_d{day}", [], ANALYTICS_TYPE.APPSFLYER);
    }

    /// <summary>Logs how long the game took to load. Called when it has loaded.</summary>
    public static void SendLoadingTime() => Current.Loading?.SendLog();

    /// <param name="session">A session that has not been started yet.</param>
    /// <param name="starScores">Scores that earn the stars.</param>
    public static void OnStartGame(int level, CustomPlayGameController session, IReadOnlyList<int> starScores) =>
        Current.Level = new(level, session, starScores);

    /// <summary>Sends the level's log entry. Called when the board is closed, and when the game ends.</summary>
    public static void OnEndGame()
    {
        var level = Current.Level;
        Current.Level = null;
        level?.End();
    }

    /// <summary>Logs that the player continues a lost level.</summary>
    /// <param name="how">Either "coin", or "reward" for a video ad.</param>
    /// <param name="count">How many times the player has continued this level, including this time.</param>
    public static void SendContinueLog(string how, int count) =>
        AnalyticsHelper.LogEvent($"continue_{count}_coin", new EventParameters { { $"continue_{count}_{how}", 1 } });

    /// <summary>Call this after the first win of a level. Logs the win if the level is a milestone, such as level 20.</summary>
    public static void SendLevelClearLog(int level)
    {
        if (Milestones.Contains(level)) SendEventLog(Define.EndLevelLog(level));
    }

    /// <summary>Logs a milestone that is also sent to partner companies.</summary>
    public static void SendEventLog(string eventName) => AnalyticsHelper.LogEvent(eventName, [], ANALYTICS_TYPE.OTHERS);

    private sealed class State
    {
        public LevelLog? Level { get; set; }

        public LoadingTimeLogger? Loading { get; set; }
    }
}
