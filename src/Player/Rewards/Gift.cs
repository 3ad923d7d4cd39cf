using Utility;

namespace Coppermere.Player;

/// <summary>A gift that the player receives on a special occasion.</summary>
/// <param name="Origin">Source of the gift, for the log.</param>
/// <param name="IsDue">The occasion has come, and the player hasn't received the gift yet.</param>
/// <param name="Mark">Stores that the player has received the gift.</param>
public sealed record Gift(string Origin, Func<bool> IsDue, Action Mark, IReadOnlyList<RewardInfo> Rewards)
{
    internal const string ExtraMovesKey = "WELCOME_BACK_ADDMOVE_TIMER_KEY";
    private const int FreeGiftLevel = 5; // level that the player has to win first
    private const int ExtraMoveCount = 5;

    private static readonly TimeSpan LongAbsence = TimeSpan.FromDays(4);

    /// <summary>For players who have won the first levels.</summary>
    public static readonly Gift Free = Once("FreeGiftPopup", "RECEIVED_FREE_GIFT", () => PlayerInfo.HasCleared(FreeGiftLevel), RewardTables.FreeGift);

    /// <summary>For players whose progress comes from the oldest versions.</summary>
    public static readonly Gift Renewal = Once("RenewalUpdatePopup", "RenewalUpdateRewardReceived", () => true, RewardTables.Renewal);

    /// <summary>For players who return after some days. They also have extra moves for half an hour.</summary>
    public static readonly Gift WelcomeBack = new("WelcomeBackPopup", WasAwayForDays, MarkReturn, RewardTables.WelcomeBack);

    /// <summary>Number of extra moves in a level, for players who have just returned.</summary>
    public static int ExtraMoves => LocalTimerManager.IsRunning(ExtraMovesKey) ? ExtraMoveCount : 0;

    /// <summary>Gives the player the gift. Returns false and does nothing if it isn't due.</summary>
    public bool Receive()
    {
        if (!IsDue()) return false;
        Mark();
        RewardManager.GiveRewards(Rewards, Origin); // GiveRewards also stores that the gift was received
        return true;
    }

    /// <summary>Stores the current time as the last visit. While a welcome-back gift is waiting, the old time stays, so that the gift isn't lost.</summary>
    public static void RememberVisit()
    {
        if (WelcomeBack.IsDue()) return;
        PlayerInfo.UpdateLastOnlineLoginDate();
        Preferences.Current.Save();
    }

    /// <summary>The time when the game was saved counts as the last visit, which may have been on another device.</summary>
    public static void LoadData(UGD data) => PlayerInfo.LastOnlineLoginDate = data.lst;

    private static Gift Once(string origin, string key, Func<bool> hasReason, IReadOnlyList<RewardInfo> rewards) =>
        new(origin, () => !PreferencesHelper.GetBool(key) && hasReason(), () => PreferencesHelper.SetBool(key, true), rewards);

    private static bool WasAwayForDays() => DateTimeWrapper.Now - PlayerInfo.LastOnlineLoginDate >= LongAbsence;

    private static void MarkReturn()
    {
        PlayerInfo.UpdateLastOnlineLoginDate();
        LocalTimerManager.SetTimer(ExtraMovesKey, DateTimeWrapper.NowUtc.AddMinutes(30));
    }
}
