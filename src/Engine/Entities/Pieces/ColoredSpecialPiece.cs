namespace Dovudaz;

/// <summary>
/// A special piece with a color. It matches like a normal piece of that color and counts for missions of that color. Without a color, a single touch
/// activates it.
/// </summary>
public abstract class ColoredSpecialPiece<T>(EntityIndex index, T parameter)
    : SpecialPiece<T>(index, parameter, EntityRules.SpecialPiece | EntityRules.HasChangingRules), IColor where T : Parameter, IColor
{
    public ColorIndex Color
    {
        get => Parameter.Color;
        set => Parameter.Color = value;
    }

    public override ColorIndex GetColor() => Color;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        this.DestroyedByOneHit(hitType);

    public override bool IsValidMission(Tile? tile, Entity missionEntity) =>
        (missionEntity.Index == EntityIndex.NORMAL_PIECE || missionEntity.Index == Index)
        && missionEntity is IColor mission && this.HasColorOf(mission);

    protected override EntityRules GetCurrentRules(EntityRules rules) =>
        Color == ColorIndex.NO_COLOR ? rules | EntityRules.HasSingleTouchActivation : rules;
}
