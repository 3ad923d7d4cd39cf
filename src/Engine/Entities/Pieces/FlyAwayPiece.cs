namespace Dovudaz;

/// <summary>Flies to a tile that helps the player and hits it.</summary>
public class FlyAwayPiece(ColorIndex color, Ability? departureAbility = null)
    : ColoredSpecialPiece<ColorParameter>(EntityIndex.FLY_AWAY_PIECE, new() { Color = color })
{
    /// <summary>What it does where it takes off.</summary>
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
