namespace Dovudaz;

public class ColoredRainbowPiece(ColorIndex color) : SpecialPiece<ColorParameter>(EntityIndex.RAINBOW_PIECE, new() { Color = color }), IColor
{
    public ColorIndex Color
    {
        get => Parameter.Color;
        set => Parameter.Color = value;
    }

    public override ColorIndex GetColor() => Color;

    public override void OnBeforeDestroy(IPlayGameController controller) => Ability = new RainbowTargetColorAbility(Color, splashOnActivatedTile: false);
}

/// <summary>Ability that hits every piece of a given color.</summary>
public sealed class RainbowTargetColorAbility(ColorIndex colorIndex, bool splashOnActivatedTile) : RainbowRandomAbility(splashOnActivatedTile)
{
    public ColorIndex ColorIndex => colorIndex;

    protected override ColorIndex PickColor(List<Tile> matchableTiles, IPlayGameController controller) => colorIndex;
}
