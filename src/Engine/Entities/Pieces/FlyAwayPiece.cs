namespace Dovudaz;

/// <summary>A special piece that flies to a tile where a hit helps the player.</summary>
public class FlyAwayPiece(ColorIndex color, Ability? departureAbility = null)
    : ColoredSpecialPiece<ColorParameter>(EntityIndex.FLY_AWAY_PIECE, new() { Color = color })
{
    /// <summary>Ability that runs on the tile where the piece takes off; null for none.</summary>
    public Ability? DepartureAbility { get; private set; } = departureAbility;

    public override Entity Clone()
    {
        var clone = (FlyAwayPiece)base.Clone();
        clone.DepartureAbility = DepartureAbility?.Clone();
        return clone;
    }

    public override void OnBeforeDestroy(IPlayGameController controller) =>
        Ability = new FlyAwayAbility(controller.Initializer.FlyCount, DepartureAbility);
}
