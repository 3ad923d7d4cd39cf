using VovUzorudid.AnalyticsBase;

namespace Custom;

/// <summary>Tells what happens in the game to those who make it.</summary>
public static class LogHelper
{
    private const ANALYTICS_TYPE Others = ANALYTICS_TYPE.FIREBASE | ANALYTICS_TYPE.APPSFLYER;

    private static State Here => GameLoop.Current.The<State>();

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

    /// <summary>A step on the player's way that other companies hear of too.</summary>
    public static void SendEventLog(string eventName) => AnalyticsHelper.LogEvent(eventName, [], Others);

    private sealed class State
    {
        public LevelLog? Level { get; set; }
    }
}
