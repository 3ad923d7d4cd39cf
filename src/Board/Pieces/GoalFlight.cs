namespace Custom;

/// <summary>How the copy of a piece gets to its goal.</summary>
public sealed class GoalFlight
{
    private const float TailSeconds = 1; // it stays where the flight has ended

    /// <summary>It grows out of nothing on the way.</summary>
    public static readonly GoalFlight Grow = new() { Grows = true };

    /// <summary>It has its full size from the start.</summary>
    public static readonly GoalFlight Move = new();

    /// <summary>Nothing flies.</summary>
    public static readonly GoalFlight None = new() { Flies = false };

    public bool Flies { get; private init; } = true;

    public bool Grows { get; private init; }

    /// <summary>Seconds in which it hops for joy before it sets off.</summary>
    public Func<float>? Hops { get; init; }

    /// <summary>Its size when it arrives.</summary>
    public float EndScale { get; init; } = 1;

    /// <summary>An effect that rides along.</summary>
    public string? Tail { get; init; }

    private static GameParametersManager Tuning => GameParametersManager.Instance;

    /// <param name="piece">The copy.</param>
    /// <param name="goal">Tells at any moment where the goal is in the world.</param>
    /// <param name="size">The size of goals, beside that of the board.</param>
    public async Task Play(Thing piece, Func<Vector2> goal, float size)
    {
        var end = EndScale * size;
        if (Grows)
        {
            piece.Scale = Vector2.Zero;
            _ = piece.ScaleTo(end, Tuning.MissionScaleRandomDuration.Draw());
        }

        if (Hops is not null) await piece.JumpTo(piece.Position, 30, Hops());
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
