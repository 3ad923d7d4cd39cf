namespace Dovudaz;

/// <summary>A floor cover under the pieces. A hit on its tile reduces its durability, at most once per frame.</summary>
public class NormalShade : DurableEntity<DurabilityParameter>
{
    private long _hitFrame;

    public NormalShade(int durability, int displayType = 0)
        : base(EntityIndex.NORMAL_SHADE, Layer.SHADE, new() { Durability = durability }, EntityRules.PreventSpread) =>
        DisplayType = displayType;

    protected override bool Shields => false;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (MatchState != MatchState.READY || _hitFrame == controller.FrameCount) return HitResult.NONE;

        _hitFrame = controller.FrameCount;
        return TakeDamage();
    }
}
