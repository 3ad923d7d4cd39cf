namespace Custom;

/// <summary>Effect, sound and animation for an event of a piece, such as a hit.</summary>
/// <param name="Effect">Played at the position of the piece.</param>
/// <param name="Sound">Not repeated within 20 milliseconds.</param>
/// <param name="Volume">From 0 to 1.</param>
public sealed record Reaction(string? Effect = null, string? Sound = null, float Volume = 1)
{
    public static readonly Reaction None = new();

    /// <summary>The piece shrinks to nothing while the game waits.</summary>
    public static readonly Reaction Shrinking = new() { ShrinkSeconds = 0.3f, WaitSeconds = 0.3f };

    /// <summary>Position of the effect in board units, measured from the center of the piece.</summary>
    public Vector2 At { get; init; }

    /// <summary>The effect follows the piece when it falls.</summary>
    public bool Follows { get; init; }

    /// <summary>Seconds in which the piece shrinks to nothing. The piece isn't removed earlier.</summary>
    public float ShrinkSeconds { get; init; }

    /// <summary>The piece disappears at once, while its effect is still running.</summary>
    public bool Vanishes { get; init; }

    /// <summary>The sound is played at the end of the wait instead of the start.</summary>
    public bool PlaysSoundAtEnd { get; init; }

    /// <summary>Seconds for which the game waits for the reaction before it continues.</summary>
    public float WaitSeconds { get; init; }

    /// <summary>The game waits as long as pieces need to slide together in a match. Replaces <see cref="WaitSeconds"/>.</summary>
    public bool WaitsLikeMatch { get; init; }
}
