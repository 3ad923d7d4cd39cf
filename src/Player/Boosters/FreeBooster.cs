using VelModule.CommonLog;

namespace Coppermere.Player;

/// <summary>Offers a free booster for watching a video to players who keep losing a level. Available once per start of the game.</summary>
public sealed class FreeBooster
{
    private const int LastEasyLevel = 20;
    private const int MinLosses = 2;

    private bool _isGiven;

    private static FreeBooster Current => GameLoop.Current.GetSingleton<FreeBooster>();

    public static bool CanGive(int level) => !Current._isGiven && level > LastEasyLevel && FailCount.Get(level) >= MinLosses;

    /// <summary>Gives the player a random booster for the next level.</summary>
    public static BoosterInfo Give(string origin, Random? random = null)
    {
        Current._isGiven = true;
        var reward = RewardTables.FreeBoosters.Pick(random)!;
        using var operation = new TallymanTransactionLogger(TallymanStatus.EARN_AD);
        RewardManager.GiveRewards([reward], origin);
        return BoosterInfo.Of(reward.ItemId)!;
    }
}
