namespace Dovudaz;

/// <summary>One tile of the road on which followers walk.</summary>
public abstract class Road(EntityIndex index, Direction input, Direction output, EntityRules rules = EntityRules.None)
    : EntityWithParameter<PathParameter>(index, Layer.ROAD, new() { Type = PathType.NONE, Input = input, Output = output },
        EntityRules.CannotDestroy | rules), IPath
{
    public PathType Type
    {
        get => Parameter.Type;
        set => Parameter.Type = value;
    }

    /// <summary>Direction to the previous tile of the road.</summary>
    public Direction Input
    {
        get => Parameter.Input;
        set => Parameter.Input = value;
    }

    public Direction Output
    {
        get => Parameter.Output;
        set => Parameter.Output = value;
    }

    /// <summary>Places the road on a tile, unless the tile already has one.</summary>
    public override void Apply(IEditGameController controller, Tile? tile)
    {
        if (tile?.GetEntity<Road>() is null) base.Apply(controller, tile);
        else tile.ValidatePiece(Layer.NONE);
    }

    public override void DragFinished(IEditGameController controller, IReadOnlyList<Tile> tiles) => MakeRoad(controller, tiles);

    /// <summary>Connects the roads on these tiles. If they continue or join an existing road, both become one.</summary>
    public static void MakeRoad(IEditGameController controller, IReadOnlyList<Tile> tiles)
    {
        foreach (var (tile, type, input, output) in PathTile.Of(tiles))
        {
            if (type == PathType.SINGLE || tile.GetEntity<Road>() is not { } road) continue;
            var isNew = road.Type == PathType.NONE;
            var becomesMiddle = (road.Type == PathType.END && type != PathType.END && output != road.Input)
                || (road.Type == PathType.BEGIN && type != PathType.BEGIN && input != road.Output);
            if (isNew) road.Type = type;
            else if (becomesMiddle) road.Type = PathType.MIDDLE;
            if (isNew || type != PathType.BEGIN) road.Input = input;
            if (isNew || type != PathType.END) road.Output = output;
            controller.OnChangeEntity(tile, road);
        }
    }

    public override string ToString() => $"[Road({Type}, {Input}, {Output})]";
}

public class PermanentRoad(Direction input, Direction output)
    : Road(EntityIndex.PERMANENT_ROAD, input, output, EntityRules.PreventSpread);

/// <summary>A road whose tiles disappear behind a follower.</summary>
public class RemovableRoad(Direction input, Direction output) : Road(EntityIndex.REMOVABLE_ROAD, input, output);
