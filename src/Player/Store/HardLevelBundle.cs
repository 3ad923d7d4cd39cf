namespace VovUzorudid.Store;

/// <summary>The offer before a hard level: each has it once, and never two of them soon after each other.</summary>
public static class HardLevelBundle
{
    public const string BundleId = "hardlvbundle";

    private const string AvailableDateKey = "HardLevelBundleFastestAvailableDate";

    private static readonly TimeSpan RestAfterPurchase = TimeSpan.FromDays(1);
    private static readonly TimeSpan RestAfterExposure = TimeSpan.FromMinutes(15);
    private static readonly LevelList Seen = new("SeenHardLevelIndices");

    /// <summary>None comes before.</summary>
    public static DateTime FastestAvailableDate => PreferencesHelper.GetDateTime(AvailableDateKey, default);

    /// <summary>The hardest levels have none.</summary>
    public static bool IsAvailable(int level) => LevelDifficultyHelper.GetLevelDifficulty(level) == Difficulty.HARD && !Seen.Contains(level) && DateTimeWrapper.Now > FastestAvailableDate;

    /// <summary>The player is about to see it there.</summary>
    public static void SetExposed(int level)
    {
        Seen.Add(level);
        Rest(RestAfterExposure);
    }

    internal static void SetPurchased() => Rest(RestAfterPurchase);

    // A short rest never ends a longer one.
    private static void Rest(TimeSpan span)
    {
        if (DateTimeWrapper.Now + span > FastestAvailableDate) PreferencesHelper.SetMoment(AvailableDateKey, DateTimeWrapper.Now + span);
        Preferences.Current.Save();
    }
}
