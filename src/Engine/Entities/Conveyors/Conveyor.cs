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
}

/// <summary>A quarter of a ring of two by two tiles.</summary>
public class ClockwiseConveyor(PathType type, Direction input, Direction output)
    : Conveyor<PathParameter>(EntityIndex.CLOCKWISE_CONVEYOR, new() { Type = type, Input = input, Output = output });

/// <inheritdoc cref="ClockwiseConveyor"/>
public class CounterClockwiseConveyor(PathType type, Direction input, Direction output)
    : Conveyor<PathParameter>(EntityIndex.COUNTER_CLOCKWISE_CONVEYOR, new() { Type = type, Input = input, Output = output });
