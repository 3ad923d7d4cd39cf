namespace Dovudaz;

/// <summary>One tile of a belt, which carries its load on at the end of every turn.</summary>
public abstract class Conveyor<T>(EntityIndex index, T parameter)
    : EntityWithParameter<T>(index, Layer.CONVEYOR, parameter, Nature.CannotDestroy | Nature.PreventSpread), IConveyor
    where T : AbstractPathParameter
{
    public PathType Type => Parameter.Type;

    public Direction Input => Parameter.Input;

    public Direction Output => Parameter.Output;

    public virtual int TargetIndex => 0;

    public override string ToString() => $"(Conveyor: {Type}, in:{Input}, out:{Output})";
}

/// <summary>Laid tile by tile. Several belts are joined by their numbers.</summary>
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

    /// <summary>Makes one belt of those that lie on these tiles.</summary>
    public static void SetConveyorDirection(IEditGameController controller, IReadOnlyList<Tile> tiles)
    {
        foreach (var (tile, type, input, output) in WayPart.Of(tiles))
        {
            if (type == PathType.SINGLE || tile.GetEntity<NormalConveyor>() is not { } belt) continue;
            (belt.Parameter.Type, belt.Parameter.Input, belt.Parameter.Output) = (type, input, output);
            controller.OnChangeEntity(tile, belt);
        }
    }

    /// <summary>Turns the free side of an end. Where it then meets the other end of another belt, both become one.</summary>
    private void RotateConveyorDirection(IEditGameController controller, Tile? tile, int steps)
    {
        var isBegin = Type == PathType.BEGIN;
        if (tile is null || !(isBegin || Type == PathType.END)) return;

        var (free, taken) = isBegin ? (Input, Output) : (Output, Input);
        if (free == Direction.NONE) free = taken.Opposite(); // who writes levels by hand may leave an end loose
        do free = steps > 0 ? free.NextClockwise() : free.NextCounterclockwise();
        while (free == taken);
        if (isBegin) Parameter.Input = free;
        else Parameter.Output = free;

        if (tile.Next(free) is not { } neighbour || neighbour.GetEntity<NormalConveyor>() is not { } other) return;
        if (!(isBegin ? ConcatConveyor(tile, this, other) : ConcatConveyor(neighbour, other, this))) return;
        controller.OnChangeEntity(neighbour, other);
    }

    private static bool ConcatConveyor(Tile headTile, NormalConveyor head, NormalConveyor tail)
    {
        if (head.Type != PathType.BEGIN || tail.Type != PathType.END || head.Input.Opposite() != tail.Output || IsSameBelt(headTile, tail)) return false;
        (head.Parameter.Type, tail.Parameter.Type) = (PathType.MIDDLE, PathType.MIDDLE);
        return true;
    }

    // A ring keeps its ends: the step that moves belts begins at one.
    private static bool IsSameBelt(Tile headTile, NormalConveyor tail)
    {
        var tile = headTile;
        for (var left = headTile.Controller.Tiles.Count; left > 0 && tile?.GetEntity<NormalConveyor>() is { } belt; left--)
        {
            if (belt == tail) return true;
            tile = tile.Next(belt.Output);
        }

        return false;
    }
}
