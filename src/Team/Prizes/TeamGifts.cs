using HeartSystem;
using VelModule.TeamRef.EntryProtocol;
using VovUzorudid.Store;
using Gift = Coppermere.Player.RewardInfo;
using RewardType = VelModule.TeamRef.TeamProtocol.RewardType;

namespace VelModule.TeamRef;

/// <summary>
/// Rewards from the team: lives and coins from the player's record, and prizes of the events. Each reward is booked together with the fact
/// that the player has received it, so that lost or repeated responses don't matter.
/// </summary>
public sealed class TeamGifts
{
    private const string GivenKey = "TEAM_GIVEN_REWARDS"; // ids of received rewards that may still be in the player's record
    private const string LastPrizeKey = "TEAM_LAST_PRIZE_"; // key prefix for the last event round whose prize was taken

    public TeamGifts() => TeamDBController.Instance.OnRewardsValueChanged.AddListener(GiveNewRewards);

    /// <summary>Raised for each reward that the player has received.</summary>
    public event Action<Reward>? Received;

    /// <summary>Gives the player the prize of this event and returns its coins; 0 if there is none.</summary>
    public static Task<int> CollectStarRush(string userId) =>
        Collect("StarRush", StarRushManager.Instance.RequestGetReward(userId), () => StarRushManager.Instance.CurrStarRush?.UId,
            index => StarRushManager.Instance.GetRewardInfo(index)?.Count);

    /// <inheritdoc cref="CollectStarRush"/>
    public static Task<int> CollectTeamChest(string userId) =>
        Collect("TeamChest", TeamChestManager.Instance.RequestGetReward(userId), () => TeamChestManager.Instance.State.CurrChestUId,
            index => TeamPrizes.At(index, TeamPrizes.TeamChest));

    /// <inheritdoc cref="CollectStarRush"/>
    public static Task<int> CollectTeamRush(string userId) =>
        Collect("TeamRush", TeamRushManager.Instance.RequestGetReward(userId), () => TeamRushManager.Instance.State.RushSeasonUId,
            index => TeamPrizes.At(index, TeamPrizes.TeamRush));

    private static async Task<int> Collect(string name, Task<(ErrorCode Code, int RewardIndex)> result, Func<string?> getId, Func<int, int?> getCoins)
    {
        var (code, index) = await result;
        if (code is not (ErrorCode.None or ErrorCode.AlreadyReceiveReward) || getCoins(index) is not { } coins) return 0;
        var id = getId() ?? ""; // read only now, because the response has updated the event's id
        if (Preferences.Current.GetString(LastPrizeKey + name) == id) return 0;
        Preferences.Current.SetString(LastPrizeKey + name, id);
        RewardManager.GiveRewards([Gift.Coin(coins)], $"team_{name}");
        return coins;
    }

    private void GiveNewRewards(User user)
    {
        var given = Preferences.Current.GetString(GivenKey).Split('|');
        var rewards = user.Rewards.Where(reward => !given.Contains(reward.Key)).Select(reward => reward.Value).ToList();
        foreach (var reward in rewards)
        {
            if (reward.RewardType == RewardType.heart) MailBox.AddSavedHeart(reward.RewardCount); // stay in the mailbox until the player has room
            else RewardManager.GiveReward(Gift.Coin(reward.RewardCount), "team_reward");
        }
        Preferences.Current.SetString(GivenKey, string.Join('|', user.Rewards.Keys));
        Wallet.Save();
        Retry.Run(async () =>
        {
            await TeamDBController.Instance.ClearRewards(user.UId, user.Rewards.Keys);
            return true;
        }).Forget();
        foreach (var reward in rewards) Received?.Invoke(reward);
    }
}
