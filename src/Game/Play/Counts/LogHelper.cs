using Ostrel;
using Tarnwick;
using VelModule.CommonLog;
using VovUzorudid.AnalyticsBase;

namespace Custom;

/// <summary>Tells what happens in the game to those who make it.</summary>
public static class LogHelper
{
    private static readonly int[] Milestones = [20, 30, 39, 53, 91]; // levels
    private static readonly int[] DaysOfReturn = [1, 2, 3, 7, 14, 28]; // after a player's first

    private static State Here => GameLoop.Current.The<State>();

    /// <summary>Tells what the game couldn't when it ended, and that the player is back.</summary>
    public static void Initialize()
    {
        Here.Loading = new();
        ClearInfoLogger.SendSavedLog();
        BackupHandler.AfterSceneLoad();
        if (Watchdog.TryGetStacktrace(out var stacktrace)) Debugger.Assert(false, $"Watchdog Exit: {stacktrace}");
        LogAFRetentionEvent();
    }

    /// <summary>The player is back on a day that tells whether he stays.</summary>
    private static void LogAFRetentionEvent()
    {
        var day = (DateTime.UtcNow - Profile.InstallTime).Days;
        if (!DaysOfReturn.Contains(day)) return;
        AnalyticsHelper.LogEvent($"d{day}");
        AnalyticsHelper.LogEvent($"af_d{day}", [], ANALYTICS_TYPE.APPSFLYER);
    }

    /// <summary>The game has loaded.</summary>
    public static void SendLoadingTime() => Here.Loading?.SendLog();

    /// <param name="level">Its number.</param>
    /// <param name="session">Not started yet.</param>
    /// <param name="starScores">Each earns a star.</param>
    public static void OnStartGame(int level, CustomPlayGameController session, IReadOnlyList<int> starScores) =>
        Here.Level = new(level, session, starScores);

    /// <summary>The level is over, or the player has left it.</summary>
    public static void OnEndGame()
    {
        var level = Here.Level;
        Here.Level = null;
        level?.End();
    }

    /// <summary>A lost level goes on.</summary>
    /// <param name="how">Either "coin", or "reward" for a film.</param>
    /// <param name="count">How often it has by now.</param>
    public static void SendContinueLog(string how, int count) =>
        AnalyticsHelper.LogEvent($"continue_{count}_coin", new EventParameters { { $"continue_{count}_{how}", 1 } });

    /// <summary>A level was won for the first time.</summary>
    public static void SendLevelClearLog(int level)
    {
        if (Milestones.Contains(level)) SendEventLog(Define.EndLevelLog(level));
    }

    /// <summary>A step on the player's way that other companies hear of too.</summary>
    public static void SendEventLog(string eventName) => AnalyticsHelper.LogEvent(eventName, [], ANALYTICS_TYPE.OTHERS);

    private sealed class State
    {
        public LevelLog? Level { get; set; }

        public LoadingTimeLogger? Loading { get; set; }
    }
}
