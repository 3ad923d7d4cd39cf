namespace Coppermere.Player;

/// <summary>A pass with two rows of prizes, which new stars unlock one after another. Once the player has taken all prizes, the next pass starts.</summary>
public sealed class PremiumPassManager : EventController
{
    public const int MaxValuePerLevel = 12; // number of stars that each level of the pass needs

    public const string ShopItemId = "premiumpass";

    /// <summary>ID under which the shop sells the pass. The popup with the prizes sells it under another ID, <see cref="ShopItemId"/>.</summary>
    public const string BundleItemId = "premiumpassbundle";

    private const string GotStarsKey = "PASS_GOT_STAR_KEY";
    private const string LevelKey = "PASS_LEVEL_KEY";
    private const string PremiumKey = "PASS_PREMIUM_KEY";

    public static readonly PassTrack Free =
        new("PASS_RECEIVED_FREE_REWARD_KEY", "FreeSeasonPass", RewardTables.Pass.Select(level => (IReadOnlyList<RewardInfo>)[level.Free]));

    public static readonly PassTrack Premium =
        new("PASS_RECEIVED_PREMIUM_REWARD_KEY", "PremiumSeasonPass", RewardTables.Pass.Select(level => level.Premium));

    /// <summary>Raised when a prize was taken, or when the second row was unlocked. The argument is the storage key of this change.</summary>
    public static event Action<string> OnPassItemStatusChanged
    {
        add => GameLoop.Current.GetSingleton<Listeners>().StatusChanged += value;
        remove => GameLoop.Current.GetSingleton<Listeners>().StatusChanged -= value;
    }

    public static PremiumPassManager Instance => GameLoop.Current.GetSingleton<PremiumPassManager>();

    public static int MaxPassLevel => RewardTables.Pass.Count;

    /// <summary>Number of stars since the last completed level of the pass.</summary>
    public static int GotStars => PreferencesHelper.GetCount(GotStarsKey, MaxValuePerLevel - 1);

    /// <summary>Number of completed levels of the pass.</summary>
    public static int CurrentPassLevel => PreferencesHelper.GetCount(LevelKey, MaxPassLevel);

    /// <summary>The player has bought this pass or received it as a gift.</summary>
    public static bool IsPremium => PreferencesHelper.GetBool(PremiumKey);

    public override int PendingCount =>
        IsOpen ? Enumerable.Range(0, CurrentPassLevel).Sum(index => (Free.CanClaim(index) ? 1 : 0) + (Premium.CanClaim(index) ? 1 : 0)) : 0;

    /// <summary>Adds stars, unless the event is closed or all levels of the pass are completed.</summary>
    public static void AddStars(int stars)
    {
        if (!Instance.IsOpen || CurrentPassLevel >= MaxPassLevel) return;
        stars += GotStars;
        var isLevelUp = stars >= MaxValuePerLevel; // a win completes one level of the pass at most, because it brings at most three stars
        Set(isLevelUp ? stars - MaxValuePerLevel : stars, isLevelUp ? CurrentPassLevel + 1 : CurrentPassLevel, IsPremium);
    }

    public static void Unlock()
    {
        Set(GotStars, CurrentPassLevel, isPremium: true);
        NotifyChange(PremiumKey);
    }

    public override void CountStars(LevelResult result, int before) => AddStars(result.NewStars);

    public override void SaveData(UGD data)
    {
        data.gs = GotStars;
        data.cpl = CurrentPassLevel;
        data.cfri = [.. Free.Claimed];
        data.cpri = [.. Premium.Claimed];
        data.ip = IsPremium ? 1 : 0;
    }

    public override void LoadData(UGD data) => Restore(data.gs, data.cpl, data.cfri ?? [], data.cpri ?? [], data.ip != 0);

    public static void Restore(int stars, int level, IReadOnlyList<int> freeClaimed, IReadOnlyList<int> premiumClaimed, bool isPremium)
    {
        (Free.Claimed, Premium.Claimed) = (freeClaimed, premiumClaimed);
        Set(stars, Math.Clamp(level, 0, MaxPassLevel), isPremium);
    }

    /// <summary>Whether the player has taken all prizes of the pass. Prizes of the second row only count if it is unlocked.</summary>
    public static bool CheckResetCondition() =>
        CurrentPassLevel >= MaxPassLevel && Free.Claimed.Count >= MaxPassLevel && (!IsPremium || Premium.Claimed.Count >= MaxPassLevel);

    public static void ResetPass() => Restore(0, 0, [], [], isPremium: false);

    internal static void NotifyChange(string key)
    {
        GameLoop.Current.GetSingleton<Listeners>().StatusChanged?.Invoke(key);
        Instance.SendRedraw();
    }

    private static void Set(int stars, int level, bool isPremium)
    {
        Preferences.Current.SetInt(GotStarsKey, stars);
        Preferences.Current.SetInt(LevelKey, level);
        PreferencesHelper.SetBool(PremiumKey, isPremium);
        Preferences.Current.Save();
        Instance.SendRedraw();
    }

    private sealed class Listeners
    {
        public Action<string>? StatusChanged { get; set; }
    }
}
