using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>An entity with the data that levels store for its kind.</summary>
public abstract class EntityWithParameter<T>(
    EntityIndex index, Layer layer, T parameter, EntityRules rules, HitTypes splashedBy = HitTypes.None)
    : Entity(index, layer, rules, splashedBy) where T : Parameter
{
    /// <summary>Not shared: clones get a copy.</summary>
    public T Parameter { get; private set; } = parameter;

    public override Entity Clone()
    {
        var clone = (EntityWithParameter<T>)base.Clone();
        clone.Parameter = (T)Parameter.Clone();
        return clone;
    }

    public override void SetParameter(Parameter? parameter)
    {
        if (parameter is T newParameter) Parameter = newParameter;
        else Debugger.Warning($"{Index} ignores data of type {parameter?.GetType().Name ?? "null"}.");
    }

    public override Parameter GetParameter() => Parameter;

    public override Type GetParameterType() => typeof(T);
}

public abstract class Piece<T>(
    EntityIndex index, T parameter, EntityRules rules = EntityRules.Piece, HitTypes splashedBy = HitTypes.None)
    : EntityWithParameter<T>(index, Layer.PIECE, parameter, rules, splashedBy) where T : Parameter;

/// <summary>Marks a tile at which an entity has to arrive.</summary>
public abstract class Goal<T>(EntityIndex index, Layer layer, T parameter, EntityRules rules) : EntityWithParameter<T>(index, layer, parameter, rules)
    where T : Parameter;

/// <summary>A special piece. By default, it takes part in matches and sends splash hits.</summary>
public abstract class SpecialPiece<T>(EntityIndex index, T parameter, EntityRules rules = EntityRules.SpecialPiece)
    : Piece<T>(index, parameter, rules) where T : Parameter;
