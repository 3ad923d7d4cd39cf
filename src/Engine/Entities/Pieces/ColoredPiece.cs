namespace Dovudaz;

/// <summary>A piece that matches by color. One hit destroys it.</summary>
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
