using VelModule.CommonLog;

namespace Coppermere.Player;

/// <summary>A booster for a film, once in each run of the game, for whoever is stuck.</summary>
public sealed class FreeBooster
{
    private const int LastEasyLevel = 20;
    private const int Losses = 2;

    private bool _isGiven;

    private static FreeBooster Here => GameLoop.Current.The<FreeBooster>();

    public static bool CanGive(int level) => !Here._isGiven && level > LastEasyLevel && FailCount.Get(level) >= Losses;

    /// <summary>It is the player's, and meant for the next level.</summary>
    public static BoosterInfo Give(string origin, Random? random = null)
    {
        Here._isGiven = true;
        var reward = RewardTables.FreeBoosters.Pick(random)!;
        using var operation = new TallymanTransactionLogger(TallymanStatus.EARN_AD);
        RewardManager.GiveRewards([reward], origin);
        return BoosterInfo.Of(reward.ItemId)!;
    }
}
