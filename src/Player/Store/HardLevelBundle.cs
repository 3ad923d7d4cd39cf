namespace VovUzorudid.Store;

/// <summary>Hears what becomes of the offer before a hard level.</summary>
public interface IHardLevelBundleEvent
{
    void OnExposeHardLevelBundle(int level);

    void OnPurchaseHardLevelBundle(int level);
}

/// <summary>The offer before a hard level: each has it once, and never two of them soon after each other.</summary>
/// <param name="initializer">Its numbers.</param>
/// <param name="listeners">Told after each change.</param>
public sealed class HardLevelBundle(IHardLevelBundleInitializer initializer, params IReadOnlyList<IHardLevelBundleEvent> listeners)
{
    public const string BundleId = "hardlvbundle";

    private const string AvailableDateKey = "HardLevelBundleFastestAvailableDate";

    private static readonly LevelList Seen = new("SeenHardLevelIndices");

    public HardLevelBundle() : this(new HardLevelBundleInitializer())
    {
    }

    public static HardLevelBundle Instance => GameLoop.Current.The<HardLevelBundle>();

    /// <summary>None comes before.</summary>
    public static DateTime FastestAvailableDate => PreferencesHelper.GetDateTime(AvailableDateKey, default);

    /// <summary>The hardest levels have none.</summary>
    public static bool IsAvailable(int level) =>
        LevelDifficultyHelper.GetLevelDifficulty(level) == Difficulty.HARD && !Seen.Contains(level) && DateTimeWrapper.Now > FastestAvailableDate;

    /// <summary>The player is about to see it there.</summary>
    public void SetExposed(int level)
    {
        if (Seen.Contains(level)) return;
        Seen.Add(level);
        Rest(initializer.ExposeIntervalSecondsByExposure);
        foreach (var listener in listeners) listener.OnExposeHardLevelBundle(level);
    }

    internal void SetPurchased()
    {
        Rest(initializer.ExposeIntervalSecondsByPurchase);
        foreach (var listener in listeners) listener.OnPurchaseHardLevelBundle(Seen.Last);
    }

    // A short rest never ends a longer one.
    private static void Rest(int seconds)
    {
        if (DateTimeWrapper.Now.AddSeconds(seconds) is var end && end > FastestAvailableDate) PreferencesHelper.SetMoment(AvailableDateKey, end);
        Preferences.Current.Save();
    }
}
