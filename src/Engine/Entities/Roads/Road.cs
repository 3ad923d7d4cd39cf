namespace Dovudaz;

/// <summary>One tile of the way that followers walk.</summary>
public abstract class Road(EntityIndex index, Direction input, Direction output, Nature rules = Nature.None)
    : EntityWithParameter<PathParameter>(index, Layer.ROAD, new() { Type = PathType.NONE, Input = input, Output = output },
        Nature.CannotDestroy | rules), IPath
{
    public PathType Type
    {
        get => Parameter.Type;
        set => Parameter.Type = value;
    }

    /// <summary>Towards the tile from which followers come.</summary>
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

    public override string ToString() => $"[Road({Type}, {Input}, {Output})]";
}

public class PermanentRoad(Direction input, Direction output)
    : Road(EntityIndex.PERMANENT_ROAD, input, output, Nature.PreventSpread);

/// <summary>Goes behind each step of a follower.</summary>
public class RemovableRoad(Direction input, Direction output) : Road(EntityIndex.REMOVABLE_ROAD, input, output);
