using Custom;

namespace Dovudaz.View;

/// <summary>
/// View of an entity, with its position and motion. At rest it is centered on its tile view. The game waits for the tasks
/// that the methods return.
/// </summary>
public abstract partial class EntityView : Recycler
{
    private const float GrowSeconds = 0.3f;
    private const float SquashShare = 0.25f; // the bounce starts after this share of the time for which a landed piece is squashed
    private const string EffectPrefix = "[Effect]"; // things whose names start with this are never clipped at the edge of the board

    private Entity? _entity;
    private Walk? _walk;
    private Sequence? _bounce;
    private Sequence? _wobble;
    private EntityView? _leavingCopy; // copy that leaves at the end of a conveyor, while this view enters at its start
    private Vector2 _leavingDirection;
    private int _createdFrame; // number of the frame in which the view got its entity
    private int _moveDistance; // tiles that the piece has fallen since its last landing
    private (int Frame, int Height) _stack; // this piece's height in tiles above the one that landed, and the frame of that landing

    public Entity Entity => _entity ?? throw new InvalidOperationException($"{this} has no entity yet.");

    /// <summary>The view received its entity in this frame.</summary>
    public bool IsNew => _createdFrame == Clock.Frame;

    public DrawMode DrawMode { get; private set; }

    public Walk Walk => _walk ??= new(Thing);

    /// <summary>Returns the current world position of the goal to which the view flies. It changes when the window is resized.</summary>
    public Func<Vector2>? Goal { get; set; }

    /// <summary>Keeps all parts of the view together in the drawing order, at the layer of the entity.</summary>
    public SortGroup Sorting { get; } = new();

    /// <summary>Mask that clips the view's pictures. On the board, it cuts them off at the board's edge.</summary>
    protected Clipping Clipping { get; private set; }

    /// <summary>Null if the view is outside a board, for example in the list of goals.</summary>
    protected GameView? Board => Thing.FindAbove<GameView>();

    protected PlayGameView? BoardInPlay => Board as PlayGameView;

    /// <summary>Null if the view isn't on a tile.</summary>
    protected Tile? Tile => Thing.FindAbove<TileView>()?.Tile;

    private Clipping BoardEdge => new(Board?.Mask);

    protected static GameParametersManager Tuning => GameParametersManager.Instance;

    // Creation and removal of the view

    /// <summary>Assigns the entity to the view, which already has its parent. Overrides call this method first, and then draw the entity.</summary>
    public virtual void OnCreate(Tile? tile, Entity entity, DrawMode mode, Layer visibleMaxLayer)
    {
        _entity = entity;
        DrawMode = mode;
        _createdFrame = Clock.Frame;
        _moveDistance = 0;
        Goal = null;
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

    /// <summary>Called when the entity has changed, or a neighbor on which its look depends.</summary>
    public virtual void OnUpdate(Tile? tile, Entity entity, Layer visibleMaxLayer)
    {
        if (DrawMode == DrawMode.EDITOR) Thing.Active = Entity.Layer <= visibleMaxLayer;
    }

    /// <summary>Stops all motions and returns the view to the pool.</summary>
    public virtual void DestroySelf()
    {
        RemoveLeavingCopy();
        (_bounce, _wobble) = (null, null);
        World.Motions.Stop(Thing);
        Walk.State = MovingState.DESTROYED;
        Walk.EndWait();
        Pool.AbandonImmediate(Thing);
        World.Motions.Stop(Thing); // stops motions again, because code that waited for one may have started another
    }

    /// <summary>Sets the sorting layer and the clipping of the whole view.</summary>
    public void ResetRenderers(string sortingLayer, Clipping clipping)
    {
        Sorting.SortingLayer = sortingLayer;
        Clipping = clipping;
        ClipAll(Thing);
    }

    // Methods called in every frame

    public void BeforeGameUpdate(TileView tileView)
    {
        if (!Walk.IsMoving) return;
        Walk.Step(Clock.Delta);
        if (_leavingCopy is not null) _leavingCopy.Thing.Position += _leavingDirection * Walk.Speed * Clock.Delta;
        if (Walk.State == MovingState.PORTAL_OUT) _moveDistance = 1;
        if (Walk.State != MovingState.FINISHED) return;

        RemoveLeavingCopy();
        tileView.SendMoveDistance(_moveDistance);
    }

    public void AfterGameUpdate()
    {
        if (!Walk.Settle()) return;
        StopBounce();
        if (DrawMode == DrawMode.GAME) ResetRenderers("Game", BoardEdge);
        var height = Math.Clamp(_moveDistance - 1, 0, 8) / 8f;
        _moveDistance = 0; // must be reset even if the piece doesn't bounce, as after a swap
        if (Walk.Reason != MovingReason.MOVE) return;
        World.Sounds.Play("block_fall");
        var below = _stack.Frame == Clock.Frame ? _stack.Height : 0;
        Bounce(Walk.Direction, height, Clock.Step * (1 + below)); // the bounce starts a frame after the landing, and a frame later for each piece below
    }

    /// <summary>Called when this piece or one below it has landed. This piece then bounces as if it had fallen at least as far.</summary>
    /// <param name="distance">Distance that the landed piece has fallen, in tiles.</param>
    /// <param name="height">Height above the landed piece, in tiles.</param>
    public void SendMoveDistance(int distance, int height)
    {
        if (Walk.State == MovingState.READY) return; // this piece hasn't moved, so it doesn't bounce
        _moveDistance = Math.Max(_moveDistance, distance);
        _stack = (Clock.Frame, _stack.Frame == Clock.Frame ? Math.Max(_stack.Height, height) : height);
    }

    // Motion over the board

    /// <summary>Moves to the center of the new tile. The view is already a child of that tile's view.</summary>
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

        if (PortalDirections(view, start, end) is { } portal)
        {
            var entrance = Thing.Position + portal.Out * view.TileSize;
            return Walk.StartThroughPortal(reason, entrance, portal.In * view.TileSize * -0.5f, view.TileSize);
        }

        if (start.X != end.X && start.Y != end.Y) ResetRenderers("Game", default); // no clipping, because a diagonal fall can cross the edge of the board
        return Walk.Start(reason);
    }

    /// <summary>Moves a new piece to the center of the tile that creates it, from its waiting position behind that tile.</summary>
    public Task MoveIn()
    {
        _moveDistance++;
        return Walk.Start(MovingReason.MOVE);
    }

    /// <summary>Moves one step on a conveyor. If the conveyor continues elsewhere, a copy leaves at its end while the piece enters at its start.</summary>
    public Task Conveyor(PlayGameView view, Tile start, Tile end)
    {
        StopBounce();
        RemoveLeavingCopy();
        var (output, input) = (StepOf(BeltOf(start)?.Output), StepOf(BeltOf(end)?.Input));
        if (new Vector2(end.X - start.X, end.Y - start.Y) != output)
        {
            _leavingCopy = ViewFactory.CreateEntityView(Thing.Parent, null, Entity, DrawMode.GAME);
            _leavingCopy.Thing.Position = Thing.Position;
            _leavingDirection = output;
            Thing.Position = input * view.TileSize;
        }

        return Walk.Start(MovingReason.CONVEYOR);
    }

    /// <summary>Pushes the piece away from an explosion and back to the center of its tile.</summary>
    public async Task DoShockWaveMove(Vector2 origin, float strengthMultiplier)
    {
        if (_wobble is not null || Walk.State != MovingState.READY) return;
        StopBounce();
        var fromOrigin = Thing.WorldPosition - origin;
        var push = fromOrigin.Length() > 1e-5f ? Vector2.Normalize(fromOrigin) * (100 * Tuning.ShockWaveStrength * strengthMultiplier) : Vector2.Zero;
        var seconds = Tuning.ShockWaveDuration;
        var turn = Tuning.ShockWaveComebackTiming;
        _wobble = new Sequence().Add(Thing.SlideTo(push, seconds * turn)).Add(Thing.SlideTo(Vector2.Zero, seconds * (1 - turn)));
        await _wobble;
        _wobble = null;
    }

    /// <summary>Slides the piece back to the center of its tile.</summary>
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

    /// <summary>Plays the bounces after a landing.</summary>
    /// <param name="height">Height of the fall: 0 for one tile, 1 for nine or more.</param>
    /// <param name="delay">Seconds until the piece is squashed. It bounces up shortly after that.</param>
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

    private void RemoveLeavingCopy()
    {
        _leavingCopy?.DestroySelf();
        _leavingCopy = null;
    }

    private void ClipAll(Thing thing)
    {
        for (var i = 0; i < thing.Traits.Count; i++)
            if (thing.Traits[i] is Drawable drawable) drawable.Clipping = Clipping;
        for (var i = 0; i < thing.Children.Count; i++)
            if (!thing.Children[i].Name.StartsWith(EffectPrefix, StringComparison.Ordinal)) ClipAll(thing.Children[i]);
    }

    // Returns the directions in which a piece moves into a portal and out of the other. Null if it doesn't use portals. Climbers use them backwards.
    private static (Vector2 Out, Vector2 In)? PortalDirections(PlayGameView view, Tile start, Tile end)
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

    private static Vector2 StepOf(Direction? direction) => Placements.StepTo(direction ?? Direction.NONE);
}
