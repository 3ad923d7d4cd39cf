namespace Dovudaz;

/// <summary>A large blocker that can't be destroyed. Recharges its durability until no recharges are left; then it ignores all hits.</summary>
public class PermanentRechargeableBlockerPiece(int width, int height, int durability, int rechargeCount)
    : EntityWithRect<RechargeableDurabilityAndRectParameter>(EntityIndex.PERMANENT_RECHARGEABLE_BLOCKER_PIECE, Layer.PIECE,
        new() { Width = width, Height = height, Durability = durability, RechargeCount = rechargeCount },
        EntityRules.FixedBlocker | EntityRules.PreventSwap | EntityRules.PreventGrow | EntityRules.CannotDestroy, HitTypes.MatchOrRainbow), IDurability
{
    /// <summary>Durability after every recharge.</summary>
    public int InitialDurability { get; } = durability;

    /// <summary>No recharges are left, and hits have no effect.</summary>
    public bool IsExpired { get; private set; }

    /// <summary>How often the durability has reached 0. The view can reset this count.</summary>
    public int DurabilityOverCount { get; set; }

    /// <summary>Hits until the next recharge.</summary>
    public int Durability => Parameter.Durability;

    public int RechargeCount => Parameter.RechargeCount;

    protected override IReadOnlyList<WheelEdit> WheelEdits =>
        [new('r', "RechargeCount", steps => Parameter.RechargeCount = Math.Max(0, RechargeCount + steps))];

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (MatchState != MatchState.READY) return HitResult.PREVENT;
        if (IsExpired) return HitResult.NONE;

        AddResistanceFromAbility(controller, hitAbility);
        Parameter.Durability = Math.Max(0, Durability - 1);
        if (Durability == 0) RunOut();
        return new(Changed: true, Destroyed: false, PreventHit: true);
    }

    private void RunOut()
    {
        DurabilityOverCount++;
        IsExpired = RechargeCount < 1;
        if (IsExpired) return;

        Parameter.RechargeCount--;
        Parameter.Durability = InitialDurability;
    }
}
