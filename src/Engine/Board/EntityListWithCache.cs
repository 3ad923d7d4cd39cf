using System.Data;
using System.Runtime.CompilerServices;

namespace Dovudaz;

/// <summary>The entities of one tile in the order they were added, at most one per layer. Only the tile changes this list.</summary>
public sealed class EntityListWithCache
{
    private Entity[] _items = new Entity[2];
    private EntityRules _rules;

    public int Count { get; private set; }

    public Entity? Piece { get; private set; }

    /// <summary>Combined rules of all entities.</summary>
    public EntityRules Rules => (_rules & EntityRules.HasChangingRules) == 0 ? _rules : CombineRules();

    public Entity this[int index] => _items[index];

    /// <summary>A snapshot of the entities, top layer first. Changes during the loop don't affect it.</summary>
    public TopDown Sorted => new(this);

    public Entity? this[Layer layer]
    {
        get
        {
            if (layer == Layer.PIECE) return Piece;
            for (var i = 0; i < Count; i++)
            {
                if (_items[i].Layer == layer) return _items[i];
            }

            return null;
        }
    }

    public Enumerator GetEnumerator() => new(this);

    /// <summary>A copy that is safe to loop over while entities are added or removed.</summary>
    public Entity[] ToArray() => _items[..Count];

    internal void Add(Entity entity)
    {
        if (this[entity.Layer] is { } other)
            throw new InvalidConstraintException($"Layer entity already have: {entity} beside {other}");

        if (Count == _items.Length) Array.Resize(ref _items, Count * 2);
        _items[Count++] = entity;
        if (entity.Layer == Layer.PIECE) Piece = entity;
        _rules |= entity.Rules;
    }

    internal bool Remove(Entity entity)
    {
        var index = Array.IndexOf(_items, entity, 0, Count);
        if (index < 0) return false;

        Count--;
        Array.Copy(_items, index + 1, _items, index, Count - index);
        _items[Count] = null!;
        if (ReferenceEquals(Piece, entity)) Piece = null;
        _rules = CombineRules();
        return true;
    }

    /// <summary>Replaces an entity with another one of the same layer.</summary>
    internal void Replace(Entity entity, Entity other)
    {
        _items[Array.IndexOf(_items, entity, 0, Count)] = other;
        if (ReferenceEquals(Piece, entity)) Piece = other;
        _rules = CombineRules();
    }

    private EntityRules CombineRules()
    {
        var rules = EntityRules.None;
        for (var i = 0; i < Count; i++) rules |= _items[i].Rules;
        return rules;
    }

    public struct Enumerator(EntityListWithCache list)
    {
        private int _index = -1;

        public readonly Entity Current => list._items[_index];

        public bool MoveNext() => ++_index < list.Count;
    }

    /// <summary>Enumerates a snapshot of the entities from the top layer down.</summary>
    public struct TopDown
    {
        private const int Capacity = 20; // number of layers

        private Stack _stack;
        private readonly int _count;
        private int _index = -1;

        public TopDown(EntityListWithCache list)
        {
            _count = list.Count;
            for (var i = 0; i < _count; i++)
            {
                var entity = list._items[i];
                var position = i;
                for (; position > 0 && _stack[position - 1]!.Layer < entity.Layer; position--) _stack[position] = _stack[position - 1];
                _stack[position] = entity;
            }
        }

        public readonly Entity Current => _stack[_index]!;

        public bool MoveNext() => ++_index < _count;

        public readonly TopDown GetEnumerator() => this;

        [InlineArray(Capacity)]
        private struct Stack
        {
            private Entity? _first;
        }
    }
}
