namespace Custom;

/// <summary>What comes on top of a Christmas bundle: boosters to start levels with.</summary>
public sealed class ChristmasBundleBonusPopup : RewardPopup
{
    /// <summary>Asked for by the bundle's tier, 0 or 1.</summary>
    public static new readonly PopupKind<int, object> Kind = new(nameof(ChristmasBundleBonusPopup), () => new ChristmasBundleBonusPopup());

    private static readonly int[] CountOfTier = [5, 8];

    private ChristmasBundleBonusPopup() { }

    protected override Param Read(object? param)
    {
        var count = CountOfTier[param is int tier ? tier : 0];
        RewardInfo[] rewards = [RewardInfo.Line(count), RewardInfo.Bomb(count), RewardInfo.Rainbow(count)];
        RewardManager.GiveRewards(rewards, "christmas_bundle_bonus");
        return new(rewards, "A holiday bonus!", IsLocked: true);
    }
}
