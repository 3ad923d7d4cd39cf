namespace Dovudaz;

/// <summary>
/// An entity that collects every destroyed piece of its color, anywhere on the board, and loses one point of durability for each. Several collectors of the
/// same kind and color are served one after another.
/// </summary>
public abstract class OrderedCollector<T>(EntityIndex index, Layer layer, T parameter, EntityRules rules)
    : EntityWithRect<T>(index, layer, parameter, rules | EntityRules.NotifiedOfDestruction), IColor, IDurability
    where T : AbstractRectParameter, IColor, IDurabilityParameter
{
    private long _lastFrame;
    private int _orderInFrame;
    private int _arrivingCount;

    public ColorIndex Color
    {
        get => Parameter.Color;
        set => Parameter.Color = value;
    }

    public int Durability
    {
        get => Parameter.Durability;
        set => Parameter.Durability = value;
    }

    /// <summary>The collector with the lowest order is served first.</summary>
    public abstract int Order { get; set; }

    protected WheelEdit EditOrder(char key) => new(key, "Order", steps => Order = Math.Max(0, Order + steps));

    protected WheelEdit EditDurability(char key) => new(key, "Durability", steps => Durability = Math.Max(1, Durability + steps));

    public override Entity Clone()
    {
        var clone = (OrderedCollector<T>)base.Clone();
        clone._arrivingCount = 0;
        return clone;
    }

    public override bool OnDestroyEntity(IPlayGameController controller, Tile parentTile, Tile destroyedEntityTile,
        Entity destroyedEntity)
    {
        if (Color.IsReal && destroyedEntity.GetColor() == Color && parentTile.IsRootInRect(this)
            && controller.GetShared(session => new CollectorQueue<T>(session)).Serves(controller, this, destroyedEntity))
            Collect(controller, parentTile, destroyedEntityTile, destroyedEntity).Forget();
        return false;
    }

    /// <summary>
    /// Collects one piece. Reduces the durability immediately, so that the next piece goes to the next collector. The last piece locks the
    /// tile until all pieces have arrived. Then the collector is destroyed and runs its ability.
    /// </summary>
    private async Task Collect(IPlayGameController controller, Tile tile, Tile destroyedTile, Entity destroyed)
    {
        Durability--;
        if (Durability == 0) tile.Lock();
        if (controller.View is { } view)
        {
            if (_lastFrame != controller.FrameCount) (_lastFrame, _orderInFrame) = (controller.FrameCount, 0);
            _arrivingCount++;
            await view.OnCollectEntity(destroyedTile, destroyed, tile, this, Durability, _orderInFrame++);
            _arrivingCount--;
        }

        controller.OnChangeEntity(tile, this);
        if (Durability > 0 || _arrivingCount > 0) return;

        tile.LockDrop(); // the turn must not end before the ability has run
        tile.Unlock();
        try
        {
            await tile.DestroyEntityWithAbilityAsync(controller, this, HitType.ABILITY);
        }
        finally
        {
            tile.UnlockDrop();
        }
    }
}

/// <summary>The collectors of one kind in a session, by order.</summary>
internal sealed class CollectorQueue<T>(IPlayGameController session) where T : AbstractRectParameter, IColor, IDurabilityParameter
{
    private readonly OrderedCollector<T>[] _collectors =
    [
        .. from tile in session.Tiles
        let collector = tile.GetEntity<OrderedCollector<T>>()
        where collector is not null && tile.IsRootInRect(collector)
        orderby collector.Order
        select collector,
    ];

    private readonly HashSet<Entity> _collected = new(ReferenceEqualityComparer.Instance); // pieces that a collector has already taken in this frame
    private long _frame;

    /// <summary>True if the piece goes to this collector, which must be in the current section. No piece goes to two collectors.</summary>
    public bool Serves(IPlayGameController controller, OrderedCollector<T> collector, Entity piece)
    {
        if (_frame != controller.FrameCount) _collected.Clear();
        _frame = controller.FrameCount;
        return Array.Find(_collectors, other => other.Color == collector.Color && other.Durability > 0
            && other.MatchState != MatchState.DESTROYED
            && controller.IsInsideCurrentCamera(controller.GetTile(other.X, other.Y)!)) == collector && _collected.Add(piece);
    }
}
