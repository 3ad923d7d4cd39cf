namespace Custom;

/// <summary>Flight of a removed piece to its goal.</summary>
public sealed class GoalFlight
{
    private const float TailSeconds = 1; // time for which the tail remains after the flight

    /// <summary>The piece grows from nothing at the start of the flight.</summary>
    public static readonly GoalFlight Grow = new() { Grows = true };

    /// <summary>The piece has its full size from the start.</summary>
    public static readonly GoalFlight Move = new();

    public static readonly GoalFlight None = new() { Flies = false };

    public bool Flies { get; private init; } = true;

    public bool Grows { get; private init; }

    /// <summary>Seconds for which the piece jumps before it departs. Null if it doesn't jump.</summary>
    public Func<float>? HopSeconds { get; init; }

    /// <summary>Scale of the piece when it arrives, relative to the usual size at a goal.</summary>
    public float EndScale { get; init; } = 1;

    /// <summary>Name of an effect that follows the piece.</summary>
    public string? Tail { get; init; }

    private static GameParametersManager Tuning => GameParametersManager.Instance;

    /// <param name="goal">Returns the current world position of the goal.</param>
    /// <param name="size">Usual size of pieces at their goals, relative to their size on the board.</param>
    public async Task Play(Thing piece, Func<Vector2> goal, float size)
    {
        var end = EndScale * size;
        if (Grows)
        {
            piece.Scale = Vector2.Zero;
            _ = piece.ScaleTo(end, Tuning.MissionScaleRandomDuration.Draw());
        }

        if (HopSeconds is not null) await piece.JumpTo(piece.Position, 30, HopSeconds());
        var tail = Tail is null ? null : EffectHandler.CreateEffect(Tail, piece);
        var seconds = Tuning.MissionMoveRandomDuration.Draw();
        if (!Grows && end != 1) _ = piece.ScaleTo(end, seconds).With(Ease.Linear);
        await piece.SlideToWorld(goal, seconds).With(Tuning.MissionMoveEase);
        if (tail is not null) Fade(tail, piece.Parent).Forget();
    }

    private static async Task Fade(EffectHandler tail, Thing? parent)
    {
        tail.Thing.MoveTo(parent, keepPlace: true);
        await tail.World.Waits.Seconds(TailSeconds, tail.WhileLive);
        tail.DestroyEffect();
    }
}
