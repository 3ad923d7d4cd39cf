using Tarnwick;

namespace Coppermere.Player;

/// <summary>Switches for developers, and for players to whom support has given access to the test tools.</summary>
public sealed class Define
{
    private bool _isDeploy = true;
    private int _fixedDifficulty;
    private bool _alwaysShowTutorial;

    /// <summary>True in the build for players. Only developers can change it, at the start.</summary>
    public static bool IsDeploy
    {
        get => GameLoop.Current.GetSingleton<Define>()._isDeploy;
        set => GameLoop.Current.GetSingleton<Define>()._isDeploy = value;
    }

    public static bool IsTesting => !IsDeploy || Profile.IsEnableCheat;

    /// <summary>Difficulty of the levels that a tester opens: 1 to 3. With 0 it depends on the player's recent losses.</summary>
    public static int FixedDifficulty
    {
        get => GameLoop.Current.GetSingleton<Define>()._fixedDifficulty;
        set => GameLoop.Current.GetSingleton<Define>()._fixedDifficulty = value;
    }

    /// <summary>Shows testers the tutorial of a level each time they open it.</summary>
    public static bool AlwaysShowTutorial
    {
        get => GameLoop.Current.GetSingleton<Define>()._alwaysShowTutorial && IsTesting;
        set => GameLoop.Current.GetSingleton<Define>()._alwaysShowTutorial = value;
    }

    // Names of analytics events for advertising partners.

    public static string EnterLevelLog(int level) => $"level{level}_enter";

    public static string EndLevelLog(int level) => $"level{level}_cleared";

    public static string EndTutorialLog(int level) => $"level{level}_tutorial_end";

    public static string RealtimePlaytimeLog(int playtimeToMinutes) => $"playtime_{playtimeToMinutes}min";

    /// <summary>Players open levels in order; testers can open any.</summary>
    public static bool CanOpenLevel(int level, int highestCleared) => level <= highestCleared + 1 || IsTesting;
}
