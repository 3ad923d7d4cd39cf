namespace Coppermere.Player;

/// <summary>
/// Stars that are won for the first time lead along a pass. At each of its levels lies a prize for everybody, and another
/// one for who has bought the pass. When a player has taken all that is there for him, the next pass begins.
/// </summary>
public sealed class PremiumPassManager : EventController
{
    public const int MaxValuePerLevel = 12; // stars

    public const string ShopItemId = "premiumpass";

    /// <summary>The same pass on the shelf of the shop. The other is sold where its prizes are seen.</summary>
    public const string BundleItemId = "premiumpassbundle";

    private const string GotStarsKey = "PASS_GOT_STAR_KEY";
    private const string LevelKey = "PASS_LEVEL_KEY";
    private const string PremiumKey = "PASS_PREMIUM_KEY";

    public static readonly PassTrack Free =
        new("PASS_RECEIVED_FREE_REWARD_KEY", "FreeSeasonPass", RewardTables.Pass.Select(level => (IReadOnlyList<RewardInfo>)[level.Free]));

    public static readonly PassTrack Premium =
        new("PASS_RECEIVED_PREMIUM_REWARD_KEY", "PremiumSeasonPass", RewardTables.Pass.Select(level => level.Premium));

    /// <summary>A prize was taken, or the second row has opened: the key under which that is stored.</summary>
    public static event Action<string> OnPassItemStatusChanged
    {
        add => GameLoop.Current.The<Listeners>().OfStatus += value;
        remove => GameLoop.Current.The<Listeners>().OfStatus -= value;
    }

    public static PremiumPassManager Instance => GameLoop.Current.The<PremiumPassManager>();

    public static int MaxPassLevel => RewardTables.Pass.Count;

    /// <summary>The stars on the way to the next level of the pass.</summary>
    public static int GotStars => PreferencesHelper.GetCount(GotStarsKey, MaxValuePerLevel - 1);

    /// <summary>How many levels of the pass are complete.</summary>
    public static int CurrentPassLevel => PreferencesHelper.GetCount(LevelKey, MaxPassLevel);

    /// <summary>The player has bought this pass, or was given it.</summary>
    public static bool IsPremium => PreferencesHelper.GetBool(PremiumKey);

    public override int Waiting =>
        IsOpen ? Enumerable.Range(0, CurrentPassLevel).Sum(index => (Free.CanClaim(index) ? 1 : 0) + (Premium.CanClaim(index) ? 1 : 0)) : 0;

    /// <summary>At the end of the pass they no longer count.</summary>
    public static void AddStars(int stars)
    {
        if (!Instance.IsOpen || CurrentPassLevel >= MaxPassLevel) return;
        stars += GotStars;
        var isLevelUp = stars >= MaxValuePerLevel; // one at most: a level of the game has three stars
        Set(isLevelUp ? stars - MaxValuePerLevel : stars, isLevelUp ? CurrentPassLevel + 1 : CurrentPassLevel, IsPremium);
    }

    public static void Unlock()
    {
        Set(GotStars, CurrentPassLevel, isPremium: true);
        Tell(PremiumKey);
    }

    public override void CountStars(LevelResult result, int before) => AddStars(result.NewStars);

    public override void SaveData(UGD data) =>
        (data.gs, data.cpl, data.cfri, data.cpri, data.ip) = (GotStars, CurrentPassLevel, [.. Free.Claimed], [.. Premium.Claimed], IsPremium ? 1 : 0);

    public override void LoadData(UGD data) => Restore(data.gs, data.cpl, data.cfri ?? [], data.cpri ?? [], data.ip != 0);

    /// <summary>Takes over what was stored elsewhere, in place of what is here.</summary>
    public static void Restore(int stars, int level, IReadOnlyList<int> freeClaimed, IReadOnlyList<int> premiumClaimed, bool isPremium)
    {
        (Free.Claimed, Premium.Claimed) = (freeClaimed, premiumClaimed);
        Set(stars, Math.Clamp(level, 0, MaxPassLevel), isPremium);
    }

    /// <summary>The player has taken all that is there for him.</summary>
    public static bool CheckResetCondition() =>
        CurrentPassLevel >= MaxPassLevel && Free.Claimed.Count >= MaxPassLevel && (!IsPremium || Premium.Claimed.Count >= MaxPassLevel);

    /// <summary>Begins the next pass.</summary>
    public static void ResetPass() => Restore(0, 0, [], [], isPremium: false);

    internal static void Tell(string key)
    {
        GameLoop.Current.The<Listeners>().OfStatus?.Invoke(key);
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
        public Action<string>? OfStatus { get; set; }
    }
}
