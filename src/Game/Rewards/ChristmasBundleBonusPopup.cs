namespace Custom;

/// <summary>What comes on top of a Christmas bundle: boosters to start levels with.</summary>
public static class ChristmasBundleBonusPopup
{
    public static readonly PopupKind<RewardPopup.Param, object> Kind = new(nameof(ChristmasBundleBonusPopup), () => new RewardPopup(nameof(ChristmasBundleBonusPopup)));

    private static readonly int[] CountOfTier = [5, 8];

    /// <summary>Hands over what is in it, and lets the player open it.</summary>
    /// <param name="tier">Of the bundle, 0 or 1.</param>
    public static Task Open(int tier) => Kind.Show(Take(tier));

    /// <inheritdoc cref="Open"/>
    public static RewardPopup.Param Take(int tier)
    {
        var count = CountOfTier[tier];
        RewardInfo[] rewards = [RewardInfo.Line(count), RewardInfo.Bomb(count), RewardInfo.Rainbow(count)];
        RewardManager.GiveRewards(rewards, "christmas_bundle_bonus");
        return new(rewards, "A holiday bonus!", IsLocked: true);
    }
}
