using HeartSystem;
using VelModule.TeamRef.EntryProtocol;
using VovUzorudid.Store;
using Gift = Coppermere.Player.RewardInfo;
using RewardType = VelModule.TeamRef.TeamProtocol.RewardType;

namespace VelModule.TeamRef;

/// <summary>
/// Gives the player what his team brings him: lives and coins from his record, and the prizes of the events. Each thing is
/// stored together with the mark that he has it, so that an answer that is lost or comes twice changes nothing.
/// </summary>
public sealed class TeamGifts
{
    private const string GivenKey = "TEAM_GIVEN_REWARDS"; // that may still stand in his record
    private const string LastPrizeKey = "TEAM_LAST_PRIZE_"; // and the name of the event

    public TeamGifts() => TeamDBController.Instance.OnRewardsValueChanged.AddListener(Take);

    /// <summary>Told what the player has got, and from whom.</summary>
    public event Action<Reward>? Taken;

    /// <summary>In coins; 0 if there is nothing.</summary>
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

    private static async Task<int> Collect(string name, Task<(ErrorCode Code, int RewardIndex)> answer, Func<string?> getId, Func<int, int?> getCoins)
    {
        var (code, index) = await answer;
        if (code is not (ErrorCode.None or ErrorCode.AlreadyReceiveReward) || getCoins(index) is not { } coins) return 0;
        var id = getId() ?? ""; // as the answer has told it
        if (Preferences.Current.GetString(LastPrizeKey + name) == id) return 0;
        Preferences.Current.SetString(LastPrizeKey + name, id);
        RewardManager.GiveRewards([Gift.Coin(coins)], $"team_{name}");
        return coins;
    }

    private void Take(User user)
    {
        var given = Preferences.Current.GetString(GivenKey).Split('|');
        var rewards = user.Rewards.Where(reward => !given.Contains(reward.Key)).Select(reward => reward.Value).ToList();
        foreach (var reward in rewards)
        {
            if (reward.RewardType == RewardType.heart) MailBox.AddSavedHeart(reward.RewardCount); // he may be full of them
            else RewardManager.GiveReward(Gift.Coin(reward.RewardCount), "team_reward");
        }
        Preferences.Current.SetString(GivenKey, string.Join('|', user.Rewards.Keys));
        Wallet.Save();
        Retry.Run(async () =>
        {
            await TeamDBController.Instance.ClearRewards(user.UId, user.Rewards.Keys);
            return true;
        }).Forget();
        foreach (var reward in rewards) Taken?.Invoke(reward);
    }
}
