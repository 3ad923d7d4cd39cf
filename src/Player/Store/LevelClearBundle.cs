namespace VovUzorudid.Store;

/// <summary>Hears what becomes of the offer after a won level.</summary>
public interface ILevelClearBundleEvent
{
    void OnActiveLevelClearBundle(int level);

    void OnPurchaseLevelClearBundle(int level);
}

/// <summary>The offer for who has won the level 150, 200, 250 and so on. It stands for some hours.</summary>
/// <param name="initializer">Its numbers.</param>
/// <param name="listeners">Told after each change.</param>
public sealed class LevelClearBundle(ILevelClearBundleInitializer initializer, params IReadOnlyList<ILevelClearBundleEvent> listeners)
{
    public const string BundleId = "levelclearbundle";

    private const string CurrentLevelKey = "LevelClearBundleCurrent";

    private static readonly LevelList Activated = new("LevelClearBundleActivated");
    private static readonly LevelList Seen = new("LevelClearBundlePopupSeen");

    public LevelClearBundle() : this(new LevelClearBundleInitializer())
    {
    }

    public static LevelClearBundle Instance => GameLoop.Current.The<LevelClearBundle>();

    /// <summary>The level for which it stands.</summary>
    public static int CurrentLevel => Preferences.Current.GetInt(CurrentLevelKey);

    public static bool IsActive => BundleOffers.GetTimerKey(BundleId) is not null;

    /// <summary>The player had its popup before him.</summary>
    public static bool HadSeenPopup => Seen.Contains(CurrentLevel);

    public static void SetSeenPopup()
    {
        if (HadSeenPopup) return;
        Seen.Add(CurrentLevel);
        Preferences.Current.Save();
    }

    /// <summary>Each of these levels brings it once.</summary>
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
