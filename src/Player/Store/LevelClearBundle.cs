using Utility;

namespace VovUzorudid.Store;

/// <summary>The offer for who has won the level 150, 200, 250 and so on. It stands for three hours.</summary>
public static class LevelClearBundle
{
    public const string BundleId = "levelclearbundle";

    private const string CurrentLevelKey = "LevelClearBundleCurrent";
    private const int FirstLevel = 150;
    private const int BetweenLevels = 50;

    private static readonly TimeSpan Limit = TimeSpan.FromHours(3);
    private static readonly LevelList Activated = new("LevelClearBundleActivated");
    private static readonly LevelList Seen = new("LevelClearBundlePopupSeen");

    /// <summary>For which it stands.</summary>
    public static int CurrentLevel => Preferences.Current.GetInt(CurrentLevelKey);

    public static bool IsActive => BundleOffers.GetTimerKey(BundleId) is not null;

    /// <summary>The player had its popup before him.</summary>
    public static bool HadSeenPopup => Seen.Contains(CurrentLevel);

    /// <summary>Each of these levels brings it once.</summary>
    public static bool CanActive(int level) => level >= FirstLevel && level % BetweenLevels == 0 && !Activated.Contains(level);

    public static void Activate(int level)
    {
        Preferences.Current.SetInt(CurrentLevelKey, level);
        Activated.Add(level);
        BundleOffers.SetTimer(BundleId, DateTimeWrapper.Now + Limit);
    }

    public static void SetSeenPopup()
    {
        if (HadSeenPopup) return;
        Seen.Add(CurrentLevel);
        Preferences.Current.Save();
    }

    internal static void SetPurchased() => BundleOffers.RemoveTimer(BundleId);
}
