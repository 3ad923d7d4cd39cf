namespace Dovudaz;

/// <summary>Base class for pieces that match by color and are destroyed by one hit, such as normal pieces and time bombs.</summary>
public abstract class ColoredPiece<T>(EntityIndex index, T parameter, EntityRules rules = EntityRules.ColoredPiece)
    : Piece<T>(index, parameter, rules), IColor where T : Parameter, IColor
{
    public ColorIndex Color
    {
        get => Parameter.Color;
        set => Parameter.Color = value;
    }

    public override ColorIndex GetColor() => Color;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        this.DestroyedByOneHit();
}
