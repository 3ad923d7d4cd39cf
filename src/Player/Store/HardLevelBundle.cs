namespace VovUzorudid.Store;

/// <summary>Listens to changes of <see cref="HardLevelBundle"/>.</summary>
public interface IHardLevelBundleEvent
{
    void OnExposeHardLevelBundle(int level);

    void OnPurchaseHardLevelBundle(int level);
}

/// <summary>An offer before hard levels. It is made once per level, with a pause between two offers.</summary>
public sealed class HardLevelBundle(IHardLevelBundleInitializer initializer, params IReadOnlyList<IHardLevelBundleEvent> listeners)
{
    public const string BundleId = "hardlvbundle";

    private const string AvailableDateKey = "HardLevelBundleFastestAvailableDate";

    private static readonly OfferedLevels Seen = new("SeenHardLevelIndices");

    public HardLevelBundle() : this(new HardLevelBundleInitializer())
    {
    }

    public static HardLevelBundle Instance => GameLoop.Current.GetSingleton<HardLevelBundle>();

    /// <summary>Earliest time for the next offer.</summary>
    public static DateTime FastestAvailableDate => PreferencesHelper.GetDateTime(AvailableDateKey, default);

    /// <summary>Whether the offer can be made before this level now. Very hard levels have no offer.</summary>
    public static bool IsAvailable(int level) =>
        LevelDifficultyHelper.GetLevelDifficulty(level) == Difficulty.HARD && !Seen.Contains(level) && DateTimeWrapper.Now > FastestAvailableDate;

    /// <summary>Has to be called when the offer is shown.</summary>
    public void SetExposed(int level)
    {
        if (Seen.Contains(level)) return;
        Seen.Add(level);
        Pause(initializer.ExposeIntervalSecondsByExposure);
        foreach (var listener in listeners) listener.OnExposeHardLevelBundle(level);
    }

    internal void SetPurchased()
    {
        Pause(initializer.ExposeIntervalSecondsByPurchase);
        foreach (var listener in listeners) listener.OnPurchaseHardLevelBundle(Seen.Last);
    }

    // Starts a pause without offers, unless a longer pause is already running.
    private static void Pause(int seconds)
    {
        if (DateTimeWrapper.Now.AddSeconds(seconds) is var end && end > FastestAvailableDate) PreferencesHelper.SetMoment(AvailableDateKey, end);
        Preferences.Current.Save();
    }
}
