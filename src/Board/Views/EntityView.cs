using Custom;

namespace Dovudaz.View;

/// <summary>
/// An entity on the screen: where it is and how it moves. At rest it stands in the middle of its tile view. The session
/// waits for the tasks.
/// </summary>
public abstract partial class EntityView : Recycler
{
    private const float GrowSeconds = 0.3f;
    private const float SquashShare = 0.25f; // of the time of a squash, before it hops
    private const string EffectMark = "[Effect]"; // things with this at the front of their names are never cut

    private Entity? _entity;
    private Walk? _walk;
    private Sequence? _bounce;
    private Sequence? _wobble;
    private EntityView? _leaving; // the same entity on its way out at the other end of a belt
    private Vector2 _leavingTowards;
    private int _born; // the frame in which it took on its entity
    private int _moveDistance; // tiles since it last landed
    private (int Frame, int Height) _stack; // how high it was in a stack that landed, and when

    public Entity Entity => _entity ?? throw new InvalidOperationException($"{this} shows nothing yet.");

    /// <summary>The entity has come in this frame.</summary>
    public bool IsNew => _born == Clock.Frame;

    public DrawMode DrawMode { get; private set; }

    public Walk Walk => _walk ??= new(Thing);

    /// <summary>Where the goal is by now to which the view flies: the window may get another shape meanwhile.</summary>
    public Func<Vector2>? Goal { get; set; }

    /// <summary>The view sorts as one, by the layer of its entity.</summary>
    public SortGroup Sorting { get; } = new();

    /// <summary>What cuts the view's pictures: in play, the edge of the board.</summary>
    protected Cut Cut { get; private set; }

    /// <summary>Views of goals are on no board.</summary>
    protected GameView? Board => Thing.FindAbove<GameView>();

    protected PlayGameView? BoardInPlay => Board as PlayGameView;

    /// <summary>The tile on which the view stands, if it does.</summary>
    protected Tile? Tile => Thing.FindAbove<TileView>()?.Tile;

    private Cut BoardEdge => new(Board?.Mask);

    protected static GameParametersManager Tuning => GameParametersManager.Instance;

    // Coming and going

    /// <summary>Takes on an entity. The thing hangs where it belongs already. Derived views draw themselves after this.</summary>
    public virtual void OnCreate(Tile? tile, Entity entity, DrawMode mode, Layer visibleMaxLayer)
    {
        (_entity, DrawMode, _born, _moveDistance, Goal) = (entity, mode, Clock.Frame, 0, null);
        Walk.State = MovingState.READY;
        (Thing.Position, Thing.Scale, Thing.Angle) = (Vector2.Zero, Vector2.One, 0);
        Sorting.Order = (int)entity.Layer;
        switch (mode)
        {
            case DrawMode.GAME:
                ResetRenderers("Game", BoardEdge);
                break;
            case DrawMode.EDITOR:
                ResetRenderers("Game", BoardEdge);
                Thing.Active = entity.Layer <= visibleMaxLayer;
                break;
            case DrawMode.EDITOR_FOR_PLACEMENT:
                ResetRenderers("Tool", default);
                break;
            default:
                ResetRenderers("GameEffect", default);
                break;
        }
    }

    /// <summary>The entity, or what it looks like beside its neighbours, has changed.</summary>
    public virtual void OnUpdate(Tile? tile, Entity entity, Layer visibleMaxLayer)
    {
        if (DrawMode == DrawMode.EDITOR) Thing.Active = Entity.Layer <= visibleMaxLayer;
    }

    /// <summary>Ends all that moves and gives the view back.</summary>
    public virtual void DestroySelf()
    {
        DropLeaving();
        (_bounce, _wobble) = (null, null);
        World.Motions.Stop(Thing);
        Walk.State = MovingState.DESTROYED;
        Walk.EndWait();
        Pool.AbandonImmediate(Thing);
        World.Motions.Stop(Thing); // again: whoever waited for a motion may have started the next
    }

    /// <summary>What covers the view, and what cuts it.</summary>
    public void ResetRenderers(string sortingLayer, Cut cut)
    {
        Sorting.SortingLayer = sortingLayer;
        Cut = cut;
        CutAll(Thing);
    }

    // Every frame

    public void BeforeGameUpdate(TileView tileView)
    {
        if (!Walk.IsMoving) return;
        Walk.Step(Clock.Delta);
        if (_leaving is not null) _leaving.Thing.Position += _leavingTowards * Walk.Speed * Clock.Delta;
        if (Walk.State == MovingState.PORTAL_OUT) _moveDistance = 1;
        if (Walk.State != MovingState.FINISHED) return;

        DropLeaving();
        tileView.SendMoveDistance(_moveDistance);
    }

    public void AfterGameUpdate()
    {
        if (!Walk.Settle()) return;
        StopBounce();
        if (DrawMode == DrawMode.GAME) ResetRenderers("Game", BoardEdge);
        var height = Math.Clamp(_moveDistance - 1, 0, 8) / 8f;
        _moveDistance = 0; // also after a swap, or a fall that nobody saw
        if (Walk.Reason != MovingReason.MOVE) return;
        World.Sounds.Play("block_fall");
        var below = _stack.Frame == Clock.Frame ? _stack.Height : 0;
        Bounce(Walk.Direction, height, Clock.Step * (1 + below)); // it is seen to land, and the shock runs up the stack
    }

    /// <summary>A stack lands as one: whoever lies on a piece that has fallen farther bounces as far.</summary>
    /// <param name="distance">How far the other piece has fallen.</param>
    /// <param name="height">Tiles above it.</param>
    public void SendMoveDistance(int distance, int height)
    {
        if (Walk.State == MovingState.READY) return; // it hasn't fallen
        _moveDistance = Math.Max(_moveDistance, distance);
        _stack = (Clock.Frame, _stack.Frame == Clock.Frame ? Math.Max(_stack.Height, height) : height);
    }

    // On its way

    /// <summary>Goes to the middle of its new tile, under whose view it hangs already.</summary>
    public Task Move(PlayGameView view, Tile start, Tile end, MovingReason reason)
    {
        StopBounce();
        _moveDistance += start.DistanceTo(end);
        if (!view.CanSee(start) && !view.CanSee(end) && !view.CanSee(end.Down))
        {
            Thing.Position = Vector2.Zero;
            Walk.Arrive();
            return Task.CompletedTask;
        }

        if (PortalWay(view, start, end) is { } way)
        {
            var entrance = Thing.Position + way.Out * view.TileSize;
            return Walk.StartThroughPortal(reason, entrance, way.In * view.TileSize * -0.5f, view.TileSize);
        }

        if (start.X != end.X && start.Y != end.Y) ResetRenderers("Game", default); // it crosses a corner of the edge
        return Walk.Start(reason);
    }

    /// <summary>Comes to the middle of the tile on which it waits.</summary>
    public Task MoveIn()
    {
        _moveDistance++;
        return Walk.Start(MovingReason.MOVE);
    }

    /// <summary>One step on a belt. Where it goes on elsewhere, the piece leaves at one end and comes in at the other.</summary>
    public Task Conveyor(PlayGameView view, Tile start, Tile end)
    {
        StopBounce();
        DropLeaving();
        var (from, to) = (StepOf(BeltOf(start)?.Output), StepOf(BeltOf(end)?.Input));
        if (new Vector2(end.X - start.X, end.Y - start.Y) != from)
        {
            _leaving = ViewFactory.CreateEntityView(Thing.Parent, null, Entity, DrawMode.GAME);
            _leaving.Thing.Position = Thing.Position;
            _leavingTowards = from;
            Thing.Position = to * view.TileSize;
        }

        return Walk.Start(MovingReason.CONVEYOR);
    }

    /// <summary>Pushed away from an explosion, and back to the middle of the tile.</summary>
    public async Task DoShockWaveMove(Vector2 origin, float strengthMultiplier)
    {
        if (_wobble is not null || Walk.State != MovingState.READY) return;
        StopBounce();
        var way = Thing.WorldPosition - origin;
        var push = way.Length() > 1e-5f ? Vector2.Normalize(way) * (100 * Tuning.ShockWaveStrength * strengthMultiplier) : Vector2.Zero;
        var (seconds, turn) = (Tuning.ShockWaveDuration, Tuning.ShockWaveComebackTiming);
        _wobble = new Sequence().Add(Thing.SlideTo(push, seconds * turn)).Add(Thing.SlideTo(Vector2.Zero, seconds * (1 - turn)));
        await _wobble;
        _wobble = null;
    }

    /// <summary>From wherever it stands to the middle of its tile, without falling.</summary>
    public Change<Thing, Vector2> SlideHome(float seconds)
    {
        StopBounce();
        return Thing.SlideTo(Vector2.Zero, seconds);
    }

    public Task Enlarge()
    {
        StopBounce();
        (Thing.Position, Thing.Scale) = (Vector2.Zero, Vector2.Zero);
        return Thing.ScaleTo(1, GrowSeconds).With(Ease.OutBack).Ended;
    }

    public Task Shrink(float seconds = GrowSeconds) => Thing.ScaleTo(0, seconds).Ended;

    /// <summary>The rebounds of a landing.</summary>
    /// <param name="height">From which it fell: 0 is a tile, 1 are nine and more.</param>
    /// <param name="delay">Seconds until the shock gets to it.</param>
    protected virtual void Bounce(Vector2 fallDirection, float height, float delay)
    {
        if (Board is not { TileSize: var tile }) return;
        _bounce = new Sequence().Pause(delay + Tuning.SquashSeconds * SquashShare);
        foreach (var (modifier, second) in Tuning.Bounces)
        {
            var top = -fallDirection * tile * (0.3f * modifier.At(height));
            _bounce.Add(Thing.SlideTo(top, second.At(height)).Repeat(2, back: true));
        }
    }

    private void StopBounce()
    {
        _bounce?.Stop();
        _bounce = null;
        _wobble?.Stop();
    }

    private void DropLeaving()
    {
        _leaving?.DestroySelf();
        _leaving = null;
    }

    private void CutAll(Thing thing)
    {
        for (var i = 0; i < thing.Traits.Count; i++)
            if (thing.Traits[i] is Drawable drawable) drawable.Cut = Cut;
        for (var i = 0; i < thing.Children.Count; i++)
            if (!thing.Children[i].Name.StartsWith(EffectMark, StringComparison.Ordinal)) CutAll(thing.Children[i]);
    }

    // Climbers take portals the wrong way round.
    private static (Vector2 Out, Vector2 In)? PortalWay(PlayGameView view, Tile start, Tile end)
    {
        var climbs = view.Controller.GetCurrentStateIndex() == GameStateIndex.AFTER_PLAY && end.HasEntity(EntityIndex.CLIMBER_PIECE);
        return start.GetEntity(Layer.PORTAL) switch
        {
            EntrancePortal when !climbs => (StepOf(start.DropDirections), StepOf(end.DropDirections)),
            ExitPortal when climbs => (StepOf(start.RiseDirections), StepOf(end.RiseDirections)),
            _ => null,
        };
    }

    private static IConveyor? BeltOf(Tile tile)
    {
        foreach (var entity in tile.Entities)
            if (entity is IConveyor belt) return belt;
        return null;
    }

    private static Vector2 StepOf(IReadOnlyList<Direction> directions) => StepOf(directions is [var first, ..] ? first : null);

    private static Vector2 StepOf(Direction? direction) => Places.StepTo(direction ?? Direction.NONE);
}
