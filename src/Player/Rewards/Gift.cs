using Utility;

namespace Coppermere.Player;

/// <summary>A present that the game makes on some occasion.</summary>
/// <param name="Origin">Who hands it over, for the log.</param>
/// <param name="IsDue">The player hasn't had it, and has a reason to.</param>
/// <param name="Mark">Remembers that he has it.</param>
/// <param name="Rewards">What is in it.</param>
public sealed record Gift(string Origin, Func<bool> IsDue, Action Mark, IReadOnlyList<RewardInfo> Rewards)
{
    internal const string ExtraMovesKey = "WELCOME_BACK_ADDMOVE_TIMER_KEY";
    private const int FreeGiftLevel = 5; // has to be won
    private const int ExtraMoveCount = 5;

    private static readonly TimeSpan LongAway = TimeSpan.FromDays(4);

    /// <summary>Players who have found their way into the game get it.</summary>
    public static readonly Gift Free = Once("FreeGiftPopup", "RECEIVED_FREE_GIFT", () => PlayerInfo.HasCleared(FreeGiftLevel), RewardTables.FreeGift);

    /// <summary>Players whose progress comes from the oldest versions get it.</summary>
    public static readonly Gift Renewal = Once("RenewalUpdatePopup", "RenewalUpdateRewardReceived", () => true, RewardTables.Renewal);

    /// <summary>Players who were away for days get it. For half an hour they have more moves as well.</summary>
    public static readonly Gift WelcomeBack = new("WelcomeBackPopup", WasLongAway, BeginAgain, RewardTables.WelcomeBack);

    /// <summary>How many more moves levels have for those who have just come back.</summary>
    public static int ExtraMoves => LocalTimerManager.IsRunning(ExtraMovesKey) ? ExtraMoveCount : 0;

    /// <summary>False when it isn't due: then nothing happens.</summary>
    public bool Receive()
    {
        if (!IsDue()) return false;
        Mark();
        RewardManager.GiveRewards(Rewards, Origin); // stores the mark as well
        return true;
    }

    /// <summary>From now on the player may be away. Who has come back after days, and hasn't taken his present yet, still finds it the next time.</summary>
    public static void RememberVisit()
    {
        if (WelcomeBack.IsDue()) return;
        PlayerInfo.UpdateLastOnlineLoginDate();
        Preferences.Current.Save();
    }

    /// <summary>Who has played elsewhere wasn't away.</summary>
    public static void LoadData(UGD data) => PlayerInfo.LastOnlineLoginDate = data.lst;

    private static Gift Once(string origin, string key, Func<bool> hasReason, IReadOnlyList<RewardInfo> rewards) =>
        new(origin, () => !PreferencesHelper.GetBool(key) && hasReason(), () => PreferencesHelper.SetBool(key, true), rewards);

    private static bool WasLongAway() => DateTimeWrapper.Now - PlayerInfo.LastOnlineLoginDate >= LongAway;

    private static void BeginAgain()
    {
        PlayerInfo.UpdateLastOnlineLoginDate();
        LocalTimerManager.SetTimer(ExtraMovesKey, DateTimeWrapper.NowUtc.AddMinutes(30));
    }
}
