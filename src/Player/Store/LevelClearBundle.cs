namespace VovUzorudid.Store;

/// <summary>Listens to changes of <see cref="LevelClearBundle"/>.</summary>
public interface ILevelClearBundleEvent
{
    void OnActiveLevelClearBundle(int level);

    void OnPurchaseLevelClearBundle(int level);
}

/// <summary>An offer for players who have won level 150, 200, 250 and so on. It ends after some hours.</summary>
public sealed class LevelClearBundle(ILevelClearBundleInitializer initializer, params IReadOnlyList<ILevelClearBundleEvent> listeners)
{
    public const string BundleId = "levelclearbundle";

    private const string CurrentLevelKey = "LevelClearBundleCurrent";

    private static readonly OfferedLevels Activated = new("LevelClearBundleActivated");
    private static readonly OfferedLevels Seen = new("LevelClearBundlePopupSeen");

    public LevelClearBundle() : this(new LevelClearBundleInitializer())
    {
    }

    public static LevelClearBundle Instance => GameLoop.Current.GetSingleton<LevelClearBundle>();

    /// <summary>The level that has started the current offer.</summary>
    public static int CurrentLevel => Preferences.Current.GetInt(CurrentLevelKey);

    public static bool IsActive => BundleOffers.GetTimerKey(BundleId) is not null;

    public static bool HadSeenPopup => Seen.Contains(CurrentLevel);

    public static void SetSeenPopup()
    {
        if (HadSeenPopup) return;
        Seen.Add(CurrentLevel);
        Preferences.Current.Save();
    }

    /// <summary>Whether winning this level starts the offer. This happens only once per level.</summary>
    public bool CanActive(int level) => initializer.IsTargetLevel(level) && !Activated.Contains(level);

    public void Activate(int level)
    {
        if (!CanActive(level)) return;
        Preferences.Current.SetInt(CurrentLevelKey, level);
        Activated.Add(level);
        BundleOffers.SetTimer(BundleId, DateTimeWrapper.Now.AddSeconds(initializer.GetLimitSeconds));
        foreach (var listener in listeners) listener.OnActiveLevelClearBundle(level);
    }

    internal void SetPurchased()
    {
        BundleOffers.RemoveTimer(BundleId);
        foreach (var listener in listeners) listener.OnPurchaseLevelClearBundle(CurrentLevel);
    }
}
