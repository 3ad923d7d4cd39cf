namespace Dovudaz;

/// <summary>A row and a column of three or more that share a tile. Creates a bomb there.</summary>
public class ThreeDoubleMatchCondition(bool hasColor) : MatchCondition(hasColor)
{
    public override bool CanMatch(MatchInteraction match) => Vertical(match) >= 2 && Horizontal(match) >= 2;

    public override Entity? MakeEntity(IPlayGameController controller, MatchInteraction match) =>
        Make<Entity>(controller, match, EntityIndex.BOMB_PIECE);

    public override int GetHintPriority() => 30;
}

/// <summary>A row and a column of three or more that start at the same tile, such as an L. Creates a bomb there.</summary>
public class CornerMatchCondition(bool hasColor) : MatchCondition(hasColor)
{
    public override bool CanMatch(MatchInteraction match) =>
        (match[Direction.UP].Length >= 2 || match[Direction.DOWN].Length >= 2)
        && (match[Direction.LEFT].Length >= 2 || match[Direction.RIGHT].Length >= 2);

    public override Entity? MakeEntity(IPlayGameController controller, MatchInteraction match) =>
        Make<Entity>(controller, match, EntityIndex.BOMB_PIECE);

    public override int GetHintPriority() => 40;
}

/// <summary>A row and a column of three or more that share a tile. Creates a cross piece there, which clears its diagonals.</summary>
public class CrossMatchCondition(bool hasColor) : MatchCondition(hasColor)
{
    public override bool CanMatch(MatchInteraction match) => Vertical(match) >= 2 && Horizontal(match) >= 2;

    public override Entity? MakeEntity(IPlayGameController controller, MatchInteraction match) =>
        Make<Entity>(controller, match, EntityIndex.CROSS_PIECE);

    public override int GetHintPriority() => 40;
}

/// <summary>A block of two by two. Creates a fly-away piece.</summary>
public class SquareMatchCondition(bool hasColor) : MatchCondition(hasColor)
{
    private static readonly (Direction Vertical, Direction Horizontal, Direction Corner)[] Blocks =
    [
        (Direction.UP, Direction.RIGHT, Direction.UP_RIGHT),
        (Direction.UP, Direction.LEFT, Direction.UP_LEFT),
        (Direction.DOWN, Direction.RIGHT, Direction.DOWN_RIGHT),
        (Direction.DOWN, Direction.LEFT, Direction.DOWN_LEFT),
    ];

    public override bool CanMatch(MatchInteraction match) => FindCorner(match) is not null;

    public override void AddMatchedTiles(MatchInteraction match, List<Tile> tiles)
    {
        base.AddMatchedTiles(match, tiles);
        if (FindCorner(match) is { } corner) tiles.Add(corner);
    }

    public override Entity? MakeEntity(IPlayGameController controller, MatchInteraction match) =>
        Make<Entity>(controller, match, EntityIndex.FLY_AWAY_PIECE);

    public override int GetHintPriority() => 20;

    private static Tile? FindCorner(MatchInteraction match)
    {
        foreach (var (vertical, horizontal, corner) in Blocks)
        {
            if (match[vertical].Length > 0 && match[horizontal].Length > 0 && match[corner].Length > 0) return match[corner][0];
        }

        return null;
    }
}

/// <summary>A colorless piece that the player moves. It is activated without other pieces.</summary>
public class NoColorMatchCondition(int hintPriority) : MatchCondition(hasColor: false)
{
    public override bool CanMatch(MatchInteraction match) =>
        match.ByInput && match.SelectedPiece?.GetColor() == ColorIndex.NO_COLOR;

    public override void AddMatchedTiles(MatchInteraction match, List<Tile> tiles)
    {
    }

    public override int GetHintPriority() => hintPriority;
}
