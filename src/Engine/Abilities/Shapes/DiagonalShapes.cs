namespace Dovudaz;

/// <summary>Hits the four diagonals. The color affects only the animation and blockers that absorb it.</summary>
public class RemoveDiagonalCrossAbility(ColorIndex color) : RayAbility(Diagonal), IColor
{
    public virtual ColorIndex Color { get; set; } = color;
}

/// <summary>Like <see cref="RemoveDiagonalCrossAbility"/>, with a different animation.</summary>
public class RemoveDiagonalCrossWithColorAbility(ColorIndex color) : RemoveDiagonalCrossAbility(color);

/// <summary>Hits the four diagonals, and also the row, the column or both.</summary>
public class RemoveLineAndDiagonalCrossAbility(ColorIndex color, FlagLineDirection line) : RemoveDiagonalCrossAbility(color)
{
    public FlagLineDirection Line => line;

    public override List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile)
    {
        var tiles = base.CalculateAffectedTiles(controller, startTile);
        if (line.HasFlag(FlagLineDirection.HORIZONTAL)) Add(LineDirection.HORIZONTAL);
        if (line.HasFlag(FlagLineDirection.VERTICAL)) Add(LineDirection.VERTICAL);
        return tiles;

        void Add(LineDirection direction)
        {
            foreach (var ray in RemoveLineAbility.RaysOf(direction))
                TileSearchUtility.FindAdjacentTile(controller, startTile, ray, tiles);
        }
    }
}

/// <summary>Hits diagonals that are three tiles wide.</summary>
public class RemoveWideDiagonalCrossAbility(ColorIndex color) : RemoveDiagonalCrossAbility(color)
{
    private static readonly (Direction Side, Direction First, Direction Second)[] Sides =
    [
        (Direction.UP, Direction.UP_RIGHT, Direction.UP_LEFT),
        (Direction.LEFT, Direction.UP_LEFT, Direction.DOWN_LEFT),
        (Direction.DOWN, Direction.DOWN_LEFT, Direction.DOWN_RIGHT),
        (Direction.RIGHT, Direction.DOWN_RIGHT, Direction.UP_RIGHT),
    ];

    public override List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile)
    {
        var tiles = base.CalculateAffectedTiles(controller, startTile);
        tiles.Add(startTile);
        foreach (var (side, first, second) in Sides)
        {
            if (startTile.Next(side) is not { } tile) continue;

            tiles.Add(tile);
            TileSearchUtility.FindAdjacentTile(controller, tile, first, tiles);
            TileSearchUtility.FindAdjacentTile(controller, tile, second, tiles);
        }

        return tiles;
    }
}

/// <summary>Hits two tiles along each diagonal.</summary>
public class RemoveShortDiagonalAbility() : RayAbility(Diagonal, length: 2)
{
    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        targets.Length == 1 && base.CanUseAbility(controller, targets);
}
