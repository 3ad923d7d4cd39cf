using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Serialization;
using VovUzorudid.Store;

namespace VovUzorudid.Mirrorleaf;

/// <summary>
/// Format in which early versions saved everything except the records of levels. It is still uploaded, but only
/// with default values, for programs that expect it. The player's data is in <see cref="UGD"/>.
/// </summary>
[SuppressMessage("Design", "CA1051", Justification = "Plain data for serialization.")]
public sealed class UserGlobalData
{
    public int HighestClearedLevelIndex = -1, HighestAttemptedLevelIndex;
    public Dictionary<string, InventoryItem>? inventoryItems;
    public DateTime lastSyncTime;

    public DateTime infiniteHeartEndTime, bonusMaxHeartEndTime;
    public int maxHeart;

    public int piggyBankCoin;
    public DateTime piggyBankMax500DestTime;

    public DateTime currentDailyQuestDate;
    public int dailyQuestProgress;
    public bool didReceivedDailyQuestReward;
    public string? serializedTimerString;

    public DateTime currentCandyDayDate;
    public int candyDayProgress;
    public bool didReceivedCandyDayReward;

    public int seasonEventProgress, curClearCount;
    public int newYearEventProgress, newYearQuestCurClearCount;
    public int valentineEventProgress, valentineQuestCurClearCount;
    public int newSpringEventProgress, newSpringQuestCurClearCount;
    public bool didReceivedSeasonEventReward, didReceivedNewYearEventReward, didReceivedValentineEventReward, didReceivedNewSpringEventReward;

    public int winStreak;

    public int dailyRewardStreak;
    public DateTime lastDailyRewardDateCheck, lastDailyRewardGained, lastDailySpinDateCheck;

    public int mailBoxHeart, beginnerBundleBuyCount;

    public int seasonBundle1BuyYear, seasonBundle2BuyYear, seasonBundle3BuyYear, seasonBundle4BuyYear, seasonBonusBundle1Buy, seasonBonusBundle2Buy;
    public int newYearBundle1BuyYear, newYearBundle2BuyYear, newYearBundle3BuyYear;
    public int valentineBundle1BuyYear, valentineBundle2BuyYear, valentineBundle3BuyYear;
    public int newSpringBundle1BuyYear, newSpringBundle2BuyYear, newSpringBonus1BuyYear;

    public int gotStar, currentPassLevel;
    public int[]? claimedFreeRewardIndexes, claimedPremiumRewardIndexes;
    public bool isPremium;

    public DateTime lastGoldTicketPlayDate;
    public int goldTicket;
    public bool didReceivedGoldTicketReward;

    public bool isRich;

    /// <summary>Number of coins.</summary>
    [JsonPropertyOrder(1)]
    public int nCoin => inventoryItems?.GetValueOrDefault(Items.Coin)?.Count ?? 0;
}
