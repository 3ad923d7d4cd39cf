namespace Custom;

/// <summary>What is seen and heard at a moment of a piece's life.</summary>
/// <param name="Effect">Bursts where the piece is.</param>
/// <param name="Sound">Never twice within a fiftieth of a second.</param>
/// <param name="Volume">From 0 to 1.</param>
public sealed record Reaction(string? Effect = null, string? Sound = null, float Volume = 1)
{
    public static readonly Reaction None = new();

    /// <summary>The piece shrinks away, and the board waits for that.</summary>
    public static readonly Reaction Shrinking = new() { Shrinks = 0.3f, Lasts = 0.3f };

    /// <summary>From the middle of the piece.</summary>
    public Vector2 At { get; init; }

    /// <summary>The effect stays with the piece when that falls on.</summary>
    public bool Follows { get; init; }

    /// <summary>Seconds in which the piece shrinks to nothing. It isn't taken away before.</summary>
    public float Shrinks { get; init; }

    /// <summary>The picture is gone at once.</summary>
    public bool Vanishes { get; init; }

    /// <summary>The sound comes when the board goes on.</summary>
    public bool SoundsLast { get; init; }

    /// <summary>Seconds for which the board waits.</summary>
    public float Lasts { get; init; }

    /// <summary>The board waits as long as for pieces that gather.</summary>
    public bool LastsAsMatch { get; init; }
}
