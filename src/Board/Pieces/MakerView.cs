namespace Custom;

/// <summary>A source of pieces, of which only designers see anything.</summary>
public sealed class MakerView : CustomEntityView
{
    protected override bool Shows(int part) => DrawMode != DrawMode.GAME;
}
