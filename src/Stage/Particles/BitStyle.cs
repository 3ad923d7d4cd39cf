namespace Coppermere.Stage;

/// <summary>How the size of a bit goes from its first to its last value.</summary>
public enum Growth
{
    Steady,

    /// <summary>Keeps its size for half of its life.</summary>
    Late,

    /// <summary>Is full at two fifths of its life and stays so.</summary>
    Early,

    /// <summary>Is full at two fifths of its life, then shrinks to nothing.</summary>
    Puff,

    /// <summary>Seven eighths of its growth in the first half of its life.</summary>
    Burst,
}

/// <summary>How bits of one material move, whatever effect throws them.</summary>
/// <param name="Drag">After t seconds exp(-Drag t) of the speed is left.</param>
/// <param name="Growth">How the size changes.</param>
/// <param name="FadesAfter">The share of its life after which a bit begins to fade; 1: never.</param>
public sealed record BitStyle(float Drag, Growth Growth, float FadesAfter)
{
    private const float LastFifth = 0.8f;
    private const float LastThird = 0.67f;

    public static readonly BitStyle Wet = new(2.2f, Growth.Steady, LastFifth) { Lift = (50, 90), PointsAlong = true };
    public static readonly BitStyle Solid = new(1.4f, Growth.Late, LastFifth) { Lift = (80, 130) };
    public static readonly BitStyle Light = new(4.2f, Growth.Steady, LastThird) { Sway = 7, Rock = 40 };
    public static readonly BitStyle Confetti = Light with { TurnsOver = true };
    public static readonly BitStyle Smoke = new(4, Growth.Puff, 1); // a fading puff would look dirty
    public static readonly BitStyle Spark = new(3.2f, Growth.Steady, LastThird) { Flicker = 0.2f, Glows = true };
    public static readonly BitStyle Rising = new(2.5f, Growth.Early, LastThird) { Sway = 7, Rock = 40 };
    public static readonly BitStyle Streak = new(0, Growth.Steady, LastFifth) { PointsAlong = true, Glows = true };

    /// <summary>Stands in the middle: a splash, a puff as it bursts.</summary>
    public static readonly BitStyle Still = new(0, Growth.Burst, LastThird);

    /// <summary>Stands in the middle and shines: a flash, a ring, rays.</summary>
    public static readonly BitStyle Flash = new(0, Growth.Burst, 0.4f) { Glows = true };

    /// <summary>Upward speed that each bit gets besides its own, from and to.</summary>
    public (float From, float To) Lift { get; init; }

    public bool PointsAlong { get; init; }

    /// <summary>Units to each side, about once a second.</summary>
    public float Sway { get; init; }

    /// <summary>Degrees to each side, about once a second.</summary>
    public float Rock { get; init; }

    /// <summary>Shows its edge now and then, as falling paper does.</summary>
    public bool TurnsOver { get; init; }

    /// <summary>The share of its light that comes and goes.</summary>
    public float Flicker { get; init; }

    /// <summary>Adds light instead of covering.</summary>
    public bool Glows { get; init; }
}
