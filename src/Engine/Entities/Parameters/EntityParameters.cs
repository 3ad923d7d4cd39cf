/*
 * Holds the entities that other entities contain or create. The inherited Clone copies only
 * references, so copies share their entities and lists, but CreatorParameter gives each copy its
 * own list. Its load and save hooks pass the call on to each selection.
 */
using VovUzorudid.Diagnostics;

namespace Dovudaz;

public sealed class EntityParameter : Parameter
{
    public Entity? Entity { get; set; }
}

public sealed class EntityListParameter : Parameter
{
    public List<Entity>? Entities { get; set; }
}

public sealed class MysteryParameter : Parameter
{
    public List<MysteryProbability>? GeneratableEntities { get; set; }
}

/// <summary>An entity that a mystery piece or a panel can create, with its weight.</summary>
public sealed class MysteryProbability(Entity? entity, int probability)
{
    public MysteryProbability() : this(null, 0)
    {
    }

    public Entity? Entity { get; set; } = entity;

    public int Probability { get; set; } = probability;
}

/// <summary>Entities that a creator makes in this level.</summary>
public sealed class CreatorParameter : Parameter
{
    public List<CreatorSelectionParameter>? CreatorSelections { get; set; }

    /// <summary>
    /// The copy gets its own list and selections, so changing Selected in one leaves the other
    /// unchanged. CreatedEntity is still shared, because a selection uses the inherited Clone.
    /// </summary>
    public override Parameter Clone()
    {
        var clone = (CreatorParameter)base.Clone();
        clone.CreatorSelections = CreatorSelections?.ConvertAll(selection => (CreatorSelectionParameter)selection.Clone());
        return clone;
    }

    public override void OnSerialize() => CreatorSelections?.ForEach(selection => selection.OnSerialize());

    public override void OnDeserialize()
    {
        if (CreatorSelections is null) return;

        // Drops selections without an entity before the rest are notified, so each one left in the
        // list has something to create.
        var removed = CreatorSelections.RemoveAll(selection => selection.CreatedEntity is null);
        Debugger.Verbose($"CreatorParameter.OnDeserialize: Remove null entity: {removed}");
        CreatorSelections.ForEach(selection => selection.OnDeserialize());
    }
}

public sealed class CreatorSelectionParameter : Parameter
{
    public bool Selected { get; set; }

    public Entity? CreatedEntity { get; set; }
}
