using Coppermere.Storage;

namespace Custom;

/// <summary>How far the player has come.</summary>
public static class PlayerInfo
{
    private const string HighestClearedKey = "HIGHEST_CLEARED_LEVEL";

    /// <summary>0 before the first win.</summary>
    public static int HighestClearedLevel => Preferences.Current.GetInt(HighestClearedKey);

    public static void Clear(int level)
    {
        if (level <= HighestClearedLevel) return;
        Preferences.Current.SetInt(HighestClearedKey, level);
        Preferences.Current.Save();
    }
}
