using Custom;

namespace Dovudaz.View;

public enum MovingState
{
    READY = 0,
    PORTAL_IN = 1,
    PORTAL_OUT = 2,
    CONVEYOR_PORTAL = 3,
    MOVING = 4,

    /// <summary>Arrived in this frame. Can start to move again in the same frame.</summary>
    FINISHED = 5,

    /// <summary>Being removed: no longer falls or bounces.</summary>
    DESTROYED = 6,
}

public enum MovingReason
{
    NONE = 0,
    MOVE = 1,
    CONVEYOR = 2,
    SWAP = 3,
}

/// <summary>
/// Moves a thing to the center of its tile, which is the origin of its parent, directly or through a portal. A step may go
/// too far. This is corrected only at the end of the frame, so that a fall over several tiles doesn't stop at each of them.
/// </summary>
public sealed class Walk(Thing thing)
{
    private TaskCompletionSource? _arrival;
    private Vector2 _portalEntrance;
    private Vector2 _portalExit;
    private Vector2 _tile;

    public MovingState State { get; set; }

    public MovingReason Reason { get; private set; }

    /// <summary>Board units per second.</summary>
    public float Speed { get; set; }

    /// <summary>Direction of the last step. Zero if the thing was already at its destination.</summary>
    public Vector2 Direction { get; private set; }

    public bool IsMoving => State is not (MovingState.READY or MovingState.FINISHED or MovingState.DESTROYED);

    private static GameParametersManager Tuning => GameParametersManager.Instance;

    /// <summary>The task ends on arrival, or when another walk starts.</summary>
    public Task Start(MovingReason reason, MovingState state = MovingState.MOVING)
    {
        if (State == MovingState.READY) Speed = Tuning.StartDropSpeed;
        if (reason == MovingReason.SWAP) Speed = Tuning.SwapSpeed;
        if (reason == MovingReason.CONVEYOR) Speed = 0;
        EndWait();
        if (State is MovingState.PORTAL_IN or MovingState.PORTAL_OUT) thing.Scale = Vector2.One;
        (Reason, State, _arrival) = (reason, state, new());
        return _arrival.Task;
    }

    /// <param name="entrance">Position where the thing disappears. It shrinks on the way there.</param>
    /// <param name="exit">Position where the thing appears again.</param>
    /// <param name="tile">Size of a tile. The thing shrinks and grows over this distance.</param>
    public Task StartThroughPortal(MovingReason reason, Vector2 entrance, Vector2 exit, Vector2 tile)
    {
        (_portalEntrance, _portalExit, _tile) = (entrance, exit, tile);
        return Start(reason, MovingState.PORTAL_IN);
    }

    public void Step(float seconds)
    {
        if (!IsMoving) return;
        if (Reason != MovingReason.SWAP) Speed = Math.Min(Tuning.EndDropSpeed, Speed + seconds * Tuning.DropAcceleration);

        var target = State == MovingState.PORTAL_IN ? _portalEntrance : Vector2.Zero;
        var toTarget = target - thing.Position;
        var length = toTarget.Length();
        var step = Speed * seconds;
        Direction = length > 0 ? toTarget / length : Vector2.Zero;
        thing.Position += Direction * step;
        if (State is MovingState.PORTAL_IN or MovingState.PORTAL_OUT) ShowInPortal(target);
        if (step < length) return;

        if (State == MovingState.PORTAL_IN) ComeOut();
        else Arrive();
    }

    public void Arrive()
    {
        if (State == MovingState.PORTAL_OUT) thing.Scale = Vector2.One;
        State = MovingState.FINISHED;
        EndWait();
    }

    /// <summary>Called at the end of a frame. Returns true if the thing has just come to rest.</summary>
    public bool Settle()
    {
        if (State != MovingState.FINISHED) return false;
        State = MovingState.READY;
        thing.Position = Vector2.Zero;
        return true;
    }

    /// <summary>Completes the task that waits for the arrival.</summary>
    public void EndWait()
    {
        var arrival = _arrival;
        _arrival = null;
        arrival?.SetResult();
    }

    private void ComeOut()
    {
        State = MovingState.PORTAL_OUT;
        thing.Position = _portalExit;
        thing.Scale = Vector2.Zero;
    }

    private void ShowInPortal(Vector2 target)
    {
        var tiles = ((thing.Position - target) / _tile).Length();
        thing.Scale = new(Math.Clamp(State == MovingState.PORTAL_IN ? tiles : 1 - tiles, 0, 1));
    }
}
