namespace Dovudaz;

/// <summary>Match of two or more connected pieces of one color. A colored rainbow matches alone.</summary>
public class SameMatchCondition(bool hasColor) : MatchCondition(hasColor)
{
    public override bool CanMatch(MatchInteraction match) =>
        match.SelectedPiece is ColoredRainbowPiece || match.SelectedTile.CachedColorConnectedTiles is { Count: > 1 };

    public override void AddMatchedTiles(MatchInteraction match, List<Tile> tiles)
    {
        if (match.SelectedPiece is ColoredRainbowPiece || match.SelectedTile.CachedColorConnectedTiles is not { } group) return;

        foreach (var tile in group)
        {
            if (tile != match.SelectedTile) tiles.Add(tile);
        }
    }

    public override int GetHintPriority() => 0;

    /// <summary>Creates a line piece with a random direction.</summary>
    protected virtual Entity? MakeLineEntity(IPlayGameController controller)
    {
        var line = controller.CreateEntity<LinePiece>(EntityIndex.LINE_PIECE);
        if (line is null) return null;

        line.Color = ColorIndex.NO_COLOR;
        line.LineDirection = controller.Random.Next(0, 2) == 0 ? LineDirection.VERTICAL : LineDirection.HORIZONTAL;
        return line;
    }
}
