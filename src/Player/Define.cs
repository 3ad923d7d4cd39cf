using Tarnwick;

namespace Coppermere.Player;

/// <summary>What the game allows to developers, and to players whom support has made testers.</summary>
public sealed class Define
{
    private bool _isDeploy = true;
    private int _fixedDifficulty;
    private bool _alwaysShowTutorial;

    /// <summary>Players have this build. Only developers can start theirs in another way.</summary>
    public static bool IsDeploy
    {
        get => GameLoop.Current.The<Define>()._isDeploy;
        set => GameLoop.Current.The<Define>()._isDeploy = value;
    }

    public static bool IsTesting => !IsDeploy || Profile.IsEnableCheat;

    /// <summary>Testers may say how hard the levels are that they open from now on: 1, 2 or 3. 0: as the player's last tries ask for.</summary>
    public static int FixedDifficulty
    {
        get => GameLoop.Current.The<Define>()._fixedDifficulty;
        set => GameLoop.Current.The<Define>()._fixedDifficulty = value;
    }

    /// <summary>Testers may see each lesson as often as they open its level.</summary>
    public static bool AlwaysShowTutorial
    {
        get => GameLoop.Current.The<Define>()._alwaysShowTutorial && IsTesting;
        set => GameLoop.Current.The<Define>()._alwaysShowTutorial = value;
    }

    // Steps on a player's way, as other companies hear of them.

    public static string EnterLevelLog(int level) => $"level{level}_enter";

    public static string EndLevelLog(int level) => $"level{level}_cleared";

    public static string EndTutorialLog(int level) => $"level{level}_tutorial_end";

    public static string RealtimePlaytimeLog(int playtimeToMinutes) => $"playtime_{playtimeToMinutes}min";

    /// <summary>One after another; testers open any.</summary>
    public static bool CanOpenLevel(int level, int highestCleared) => level <= highestCleared + 1 || IsTesting;
}
