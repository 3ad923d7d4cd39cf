using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Where bits set out to.</summary>
public enum Heading { Around, Up, Down, Inwards, Nowhere }

/// <summary>A handful of alike bits of an effect. Lengths are units of a picture, times are seconds.</summary>
/// <param name="Style">How they move.</param>
/// <param name="Pictures">One of them each.</param>
/// <param name="Colors">Taken in turn.</param>
public sealed record Bits(BitStyle Style, Picture[] Pictures, Color[] Colors)
{
    public int Count { get; init; }

    /// <summary>Instead of a count: how many a second, for as long as <see cref="Seconds"/> says.</summary>
    public float Rate { get; init; }

    /// <summary>How long bits go on coming; for ever unless set.</summary>
    public float Seconds { get; init; } = float.PositiveInfinity;

    public float Delay { get; init; }

    /// <summary>They start near the rim of an oval of this size, or somewhere in it.</summary>
    public Vector2 Oval { get; init; } = new(30, 34);

    public bool FillsOval { get; init; }

    public Heading Heading { get; init; }

    public (float From, float To) Speed { get; init; }

    /// <summary>Each stays where it was thrown when the effect moves on, as in a trail.</summary>
    public bool StaysBehind { get; init; }

    /// <summary>Degrees a second, either way.</summary>
    public float Spin { get; init; }

    /// <summary>Below 0 it lifts.</summary>
    public float Gravity { get; init; }

    public (float From, float To) Life { get; init; }

    /// <summary>The longer side of the picture at the beginning and at the end.</summary>
    public (float From, float To) Size { get; init; }

    /// <summary>All sizes are multiplied by something between these.</summary>
    public (float From, float To) SizeVariety { get; init; } = (0.8f, 1.15f);

    public float Alpha { get; init; } = 1;
}
