namespace Coppermere.Stage;

/// <summary>How the size of a particle changes during its life.</summary>
public enum Growth
{
    Steady,

    /// <summary>Keeps its size for the first half of its life, then changes to its final size.</summary>
    Late,

    /// <summary>Reaches full size after 40% of its life and keeps it.</summary>
    Early,

    /// <summary>Reaches full size after 40% of its life, then shrinks to nothing.</summary>
    Puff,

    /// <summary>Grows fast at first: 7/8 of the growth happens in the first half of its life.</summary>
    Burst,
}

/// <summary>How particles of one material, such as smoke, move in all effects.</summary>
/// <param name="Drag">The speed decays by exp(-Drag * seconds).</param>
/// <param name="FadesAfter">Share of its life after which a particle starts to fade; 1 for never.</param>
public sealed record ParticleStyle(float Drag, Growth Growth, float FadesAfter)
{
    private const float LastFifth = 0.8f;
    private const float LastThird = 0.67f;

    public static readonly ParticleStyle Wet = new(2.2f, Growth.Steady, LastFifth) { Lift = (50, 90), PointsAlong = true };
    public static readonly ParticleStyle Solid = new(1.4f, Growth.Late, LastFifth) { Lift = (80, 130) };
    public static readonly ParticleStyle Light = new(4.2f, Growth.Steady, LastThird) { Sway = 7, Rock = 40 };
    public static readonly ParticleStyle Confetti = Light with { TurnsOver = true };
    public static readonly ParticleStyle Smoke = new(4, Growth.Puff, 1); // smoke shrinks instead of fading, which would look dirty
    public static readonly ParticleStyle Spark = new(3.2f, Growth.Steady, LastThird) { Flicker = 0.2f, Glows = true };
    public static readonly ParticleStyle Rising = new(2.5f, Growth.Early, LastThird) { Sway = 7, Rock = 40 };
    public static readonly ParticleStyle Streak = new(0, Growth.Steady, LastFifth) { PointsAlong = true, Glows = true };

    /// <summary>Stays in the center of the effect: a splash, or a puff that bursts.</summary>
    public static readonly ParticleStyle Still = new(0, Growth.Burst, LastThird);

    /// <summary>Stays in the center of the effect and glows: a flash, a ring or rays.</summary>
    public static readonly ParticleStyle Flash = new(0, Growth.Burst, 0.4f) { Glows = true };

    /// <summary>Additional upward speed in picture units per second, a random value in this range.</summary>
    public (float From, float To) Lift { get; init; }

    public bool PointsAlong { get; init; }

    /// <summary>Sideways swing, about once per second: distance to each side in picture units.</summary>
    public float Sway { get; init; }

    /// <summary>Rocking, about once per second: angle to each side in degrees.</summary>
    public float Rock { get; init; }

    /// <summary>The particle shows its edge now and then, like falling paper.</summary>
    public bool TurnsOver { get; init; }

    /// <summary>Share of a particle's brightness that flickers, from 0 to 1.</summary>
    public float Flicker { get; init; }

    /// <summary>Uses additive blending.</summary>
    public bool Glows { get; init; }
}
