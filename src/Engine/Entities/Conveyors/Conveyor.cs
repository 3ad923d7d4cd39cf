namespace Dovudaz;

/// <summary>One tile of a conveyor belt, which moves its load at the end of every turn.</summary>
public abstract class Conveyor<T>(EntityIndex index, T parameter)
    : EntityWithParameter<T>(index, Layer.CONVEYOR, parameter, EntityRules.CannotDestroy | EntityRules.PreventSpread), IConveyor
    where T : AbstractPathParameter
{
    public PathType Type => Parameter.Type;

    public Direction Input => Parameter.Input;

    public Direction Output => Parameter.Output;

    public virtual int TargetIndex => 0;

    public override string ToString() => $"(Conveyor: {Type}, in:{Input}, out:{Output})";
}

/// <summary>A belt that is drawn tile by tile. Several belts can be connected by their target index.</summary>
public class NormalConveyor(PathType type, Direction input, Direction output, int targetIndex = 0) : Conveyor<ConveyorParameter>(
    EntityIndex.NORMAL_CONVEYOR, new() { Type = type, Input = input, Output = output, TargetIndex = targetIndex })
{
    public override int TargetIndex => Parameter.TargetIndex;

    protected override IReadOnlyList<WheelEdit> WheelEdits =>
    [
        new('c', "Direction", RotateConveyorDirection),
        new('n', "Index", steps => Parameter.TargetIndex = Math.Max(0, TargetIndex + steps)),
    ];

    public override void DragFinished(IEditGameController controller, IReadOnlyList<Tile> tiles) => SetConveyorDirection(controller, tiles);

    /// <summary>Connects the conveyors on these tiles into one belt.</summary>
    public static void SetConveyorDirection(IEditGameController controller, IReadOnlyList<Tile> tiles)
    {
        foreach (var (tile, type, input, output) in PathTile.Of(tiles))
        {
            if (type == PathType.SINGLE || tile.GetEntity<NormalConveyor>() is not { } belt) continue;
            (belt.Parameter.Type, belt.Parameter.Input, belt.Parameter.Output) = (type, input, output);
            controller.OnChangeEntity(tile, belt);
        }
    }

    /// <summary>Rotates the open side of a belt's first or last tile. If it then meets the opposite end of another belt, both are joined.</summary>
    /// <param name="steps">Above 0 for clockwise, below 0 for counterclockwise. The number itself doesn't matter.</param>
    private void RotateConveyorDirection(IEditGameController controller, Tile? tile, int steps)
    {
        var isBegin = Type == PathType.BEGIN;
        if (tile is null || !(isBegin || Type == PathType.END)) return;

        var (openSide, connectedSide) = isBegin ? (Input, Output) : (Output, Input);
        if (openSide == Direction.NONE) openSide = connectedSide.Opposite(); // levels written by hand may not set this side
        do openSide = steps > 0 ? openSide.NextClockwise() : openSide.NextCounterclockwise();
        while (openSide == connectedSide);
        if (isBegin) Parameter.Input = openSide;
        else Parameter.Output = openSide;

        if (tile.Next(openSide) is not { } neighbor || neighbor.GetEntity<NormalConveyor>() is not { } other) return;
        if (!(isBegin ? ConcatConveyor(tile, this, other) : ConcatConveyor(neighbor, other, this))) return;
        controller.OnChangeEntity(neighbor, other);
    }

    private static bool ConcatConveyor(Tile headTile, NormalConveyor head, NormalConveyor tail)
    {
        if (head.Type != PathType.BEGIN || tail.Type != PathType.END || head.Input.Opposite() != tail.Output || IsSameBelt(headTile, tail)) return false;
        (head.Parameter.Type, tail.Parameter.Type) = (PathType.MIDDLE, PathType.MIDDLE);
        return true;
    }

    // A closed ring must keep its first and last tile, because the conveyor step starts there.
    private static bool IsSameBelt(Tile headTile, NormalConveyor tail)
    {
        var tile = headTile;
        for (var remaining = headTile.Controller.Tiles.Count; remaining > 0 && tile?.GetEntity<NormalConveyor>() is { } belt; remaining--)
        {
            if (belt == tail) return true;
            tile = tile.Next(belt.Output);
        }

        return false;
    }
}
