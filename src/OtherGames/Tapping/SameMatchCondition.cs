namespace Dovudaz;

/// <summary>Two connected pieces of one colour are enough. A coloured rainbow needs none beside it.</summary>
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

    /// <summary>For shapes that leave a line piece.</summary>
    protected virtual Entity? MakeLineEntity(IPlayGameController controller)
    {
        var line = controller.CreateEntity<LinePiece>(EntityIndex.LINE_PIECE);
        if (line is null) return null;

        line.Color = ColorIndex.NO_COLOR;
        line.LineDirection = controller.Random.Next(0, 2) == 0 ? LineDirection.VERTICAL : LineDirection.HORIZONTAL;
        return line;
    }
}
