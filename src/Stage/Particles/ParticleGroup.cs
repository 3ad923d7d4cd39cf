using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Direction in which particles start.</summary>
public enum Heading { Around, Up, Down, Inwards, Nowhere }

/// <summary>Particles of one kind in an effect. Lengths are in picture units, times in seconds.</summary>
/// <param name="Pictures">Used in turn, one per particle, like the colors.</param>
public sealed record ParticleGroup(ParticleStyle Style, Picture[] Pictures, Color[] Colors)
{
    public int Count { get; init; }

    /// <summary>Particles per second, instead of a fixed <see cref="Count"/>.</summary>
    public float Rate { get; init; }

    /// <summary>How long <see cref="Rate"/> adds particles; endless by default.</summary>
    public float Seconds { get; init; } = float.PositiveInfinity;

    public float Delay { get; init; }

    /// <summary>Size of the oval in which particles start: near its rim, or anywhere with <see cref="FillsOval"/>.</summary>
    public Vector2 Oval { get; init; } = new(30, 34);

    public bool FillsOval { get; init; }

    public Heading Heading { get; init; }

    public (float From, float To) Speed { get; init; }

    /// <summary>Particles stay where they were emitted when the effect moves, as in a trail.</summary>
    public bool StaysBehind { get; init; }

    /// <summary>Speed of rotation in degrees per second; each particle turns in a random direction.</summary>
    public float Spin { get; init; }

    /// <summary>Downward acceleration in picture units per second squared. Negative values make particles rise.</summary>
    public float Gravity { get; init; }

    public (float From, float To) Life { get; init; }

    /// <summary>Length of the picture's longer side, at the start and at the end of a particle's life.</summary>
    public (float From, float To) Size { get; init; }

    /// <summary>Range of the random factor by which the size of each particle is multiplied.</summary>
    public (float From, float To) SizeVariety { get; init; } = (0.8f, 1.15f);

    public float Alpha { get; init; } = 1;
}
