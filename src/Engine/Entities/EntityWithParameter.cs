using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>An entity with the data that levels store for its kind.</summary>
public abstract class EntityWithParameter<T>(
    EntityIndex index, Layer layer, T parameter, Nature rules, HitTypes splashedBy = HitTypes.None)
    : Entity(index, layer, rules, splashedBy) where T : Parameter
{
    /// <summary>Its own: clones get a copy.</summary>
    public T Parameter { get; private set; } = parameter;

    public override Entity Clone()
    {
        var clone = (EntityWithParameter<T>)base.Clone();
        clone.Parameter = (T)Parameter.Clone();
        return clone;
    }

    public override void SetParameter(Parameter? parameter)
    {
        if (parameter is T own) Parameter = own;
        else Debugger.Warning($"{Index} has no use for {parameter?.GetType().Name ?? "nothing"} and keeps its data.");
    }

    public override Parameter GetParameter() => Parameter;

    public override Type GetParameterType() => typeof(T);
}

/// <summary>Takes a tile's piece layer for itself.</summary>
public abstract class Piece<T>(
    EntityIndex index, T parameter, Nature rules = Nature.Piece, HitTypes splashedBy = HitTypes.None)
    : EntityWithParameter<T>(index, Layer.PIECE, parameter, rules, splashedBy) where T : Parameter;

/// <summary>Marks a tile where something is to arrive.</summary>
public abstract class Goal<T>(EntityIndex index, Layer layer, T parameter, Nature rules) : EntityWithParameter<T>(index, layer, parameter, rules)
    where T : Parameter;

/// <summary>Has a part in matches and sends splashes.</summary>
public abstract class SpecialPiece<T>(EntityIndex index, T parameter, Nature rules = Nature.SpecialPiece)
    : Piece<T>(index, parameter, rules) where T : Parameter;
