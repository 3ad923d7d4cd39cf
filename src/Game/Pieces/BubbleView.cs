namespace Custom;

/// <summary>A soap bubble in the colour of what it covers.</summary>
public sealed class BubbleView : CustomEntityView
{
    protected override ColorIndex ShownColor => Tile?.Piece is { } piece ? LookWords.ColorOf(piece) : ColorIndex.RANDOM;
}
