using Custom;

namespace Dovudaz.View;

public enum MovingState
{
    READY = 0,
    PORTAL_IN = 1,
    PORTAL_OUT = 2,
    CONVEYOR_PORTAL = 3,
    MOVING = 4,

    /// <summary>Arrived in this frame; perhaps sent on before it ends.</summary>
    FINISHED = 5,

    /// <summary>Taken out of play: it neither falls nor bounces.</summary>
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
/// Brings a thing from wherever it stands to the middle of its tile, which is its parent's place: straight, or through a
/// portal. It moves by a step a frame. What a step goes too far is kept until the frame ends, so that a fall over many
/// tiles runs on without a halt.
/// </summary>
public sealed class Walk(Thing thing)
{
    private TaskCompletionSource? _arrival;
    private Vector2 _entrance;
    private Vector2 _exit;
    private Vector2 _tile;

    public MovingState State { get; set; }

    public MovingReason Reason { get; private set; }

    /// <summary>In board units a second.</summary>
    public float Speed { get; set; }

    /// <summary>The direction of the last step; zero where there was no way to go.</summary>
    public Vector2 Direction { get; private set; }

    public bool IsMoving => State is not (MovingState.READY or MovingState.FINISHED or MovingState.DESTROYED);

    private static GameParametersManager Tuning => GameParametersManager.Instance;

    /// <summary>Ends on arrival, or when another walk begins.</summary>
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

    /// <param name="reason">Why it moves.</param>
    /// <param name="entrance">Where the thing has wholly gone in: it shrinks on the way there.</param>
    /// <param name="exit">Where it comes out, at half its size.</param>
    /// <param name="tile">The size of a tile, over which it shrinks and grows.</param>
    public Task StartThroughPortal(MovingReason reason, Vector2 entrance, Vector2 exit, Vector2 tile)
    {
        (_entrance, _exit, _tile) = (entrance, exit, tile);
        return Start(reason, MovingState.PORTAL_IN);
    }

    public void Step(float seconds)
    {
        if (!IsMoving) return;
        if (Reason != MovingReason.SWAP) Speed = Math.Min(Tuning.EndDropSpeed, Speed + seconds * Tuning.DropAcceleration);

        var goal = State == MovingState.PORTAL_IN ? _entrance : Vector2.Zero;
        var way = goal - thing.Position;
        var (length, step) = (way.Length(), Speed * seconds);
        Direction = length > 0 ? way / length : Vector2.Zero;
        thing.Position += Direction * step;
        if (State is MovingState.PORTAL_IN or MovingState.PORTAL_OUT) ShowInPortal(goal);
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

    /// <summary>At the end of a frame: whoever arrived and wasn't sent on comes to rest. True if it does so now.</summary>
    public bool Settle()
    {
        if (State != MovingState.FINISHED) return false;
        State = MovingState.READY;
        thing.Position = Vector2.Zero;
        return true;
    }

    /// <summary>Lets go of whoever waits for the arrival.</summary>
    public void EndWait()
    {
        var arrival = _arrival;
        _arrival = null;
        arrival?.SetResult();
    }

    private void ComeOut()
    {
        State = MovingState.PORTAL_OUT;
        thing.Position = _exit;
        thing.Scale = Vector2.Zero;
    }

    private void ShowInPortal(Vector2 goal)
    {
        var tiles = ((thing.Position - goal) / _tile).Length();
        thing.Scale = new(Math.Clamp(State == MovingState.PORTAL_IN ? tiles : 1 - tiles, 0, 1));
    }
}
