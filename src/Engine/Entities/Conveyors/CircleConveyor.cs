namespace Dovudaz;

/// <summary>A quarter of a ring of 2 x 2 tiles. Designers place and remove the ring as a whole.</summary>
public abstract class CircleConveyor(EntityIndex index, PathType type, Direction input, Direction output)
    : Conveyor<PathParameter>(index, new() { Type = type, Input = input, Output = output })
{
    /// <summary>The four quarters, positioned relative to the lower left corner of the ring.</summary>
    protected abstract IEnumerable<(int X, int Y, CircleConveyor Quarter)> Ring { get; }

    /// <summary>Places the ring with its lower left quarter on the tile. Does nothing if there is no room for all quarters.</summary>
    public override void Apply(IEditGameController controller, Tile? tile)
    {
        if (tile is null) return;
        var ring = Ring.Select(part => (Tile: controller.GetTile(tile.X + part.X, tile.Y + part.Y), part.Quarter)).ToArray();
        if (Array.Exists(ring, part => part.Tile is not { Visible: true })) return;
        foreach (var (ringTile, _) in ring) UndoApply(controller, ringTile); // removes whole rings, because the rest of a ring wouldn't move anything
        foreach (var (ringTile, quarter) in ring) ringTile!.SetEntity(quarter);
    }

    public override void UndoApply(IEditGameController controller, Tile? tile)
    {
        var output = (tile?.GetEntity(Layer) as CircleConveyor)?.Output;
        base.UndoApply(controller, tile);
        if (output is { } direction && tile!.Next(direction) is { } neighbor && neighbor.GetEntity(Layer) is CircleConveyor) UndoApply(controller, neighbor);
    }
}

public class ClockwiseConveyor(PathType type, Direction input, Direction output)
    : CircleConveyor(EntityIndex.CLOCKWISE_CONVEYOR, type, input, output)
{
    protected override IEnumerable<(int X, int Y, CircleConveyor Quarter)> Ring =>
    [
        (1, 1, new ClockwiseConveyor(PathType.BEGIN, Direction.LEFT, Direction.DOWN)),
        (1, 0, new ClockwiseConveyor(PathType.MIDDLE, Direction.UP, Direction.LEFT)),
        (0, 0, new ClockwiseConveyor(PathType.MIDDLE, Direction.RIGHT, Direction.UP)),
        (0, 1, new ClockwiseConveyor(PathType.END, Direction.DOWN, Direction.RIGHT)),
    ];
}

public class CounterClockwiseConveyor(PathType type, Direction input, Direction output)
    : CircleConveyor(EntityIndex.COUNTER_CLOCKWISE_CONVEYOR, type, input, output)
{
    protected override IEnumerable<(int X, int Y, CircleConveyor Quarter)> Ring =>
    [
        (1, 1, new CounterClockwiseConveyor(PathType.BEGIN, Direction.DOWN, Direction.LEFT)),
        (0, 1, new CounterClockwiseConveyor(PathType.MIDDLE, Direction.RIGHT, Direction.DOWN)),
        (0, 0, new CounterClockwiseConveyor(PathType.MIDDLE, Direction.UP, Direction.RIGHT)),
        (1, 0, new CounterClockwiseConveyor(PathType.END, Direction.LEFT, Direction.UP)),
    ];
}
