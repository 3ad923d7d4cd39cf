using System.Globalization;

namespace Dovudaz;

/// <summary>A colour by its place in the game's list of colour names, or one of the four special values.</summary>
public readonly record struct ColorIndex
{
    /// <summary>No colour at all, and what an unset colour is.</summary>
    public static readonly ColorIndex NONE;

    /// <summary>In a mission: any colour.</summary>
    public static readonly ColorIndex ALL = new(-3);

    /// <summary>Still to be drawn.</summary>
    public static readonly ColorIndex RANDOM = new(-2);

    /// <summary>A piece that could have a colour but has none: it never matches.</summary>
    public static readonly ColorIndex NO_COLOR = new(-1);

    private readonly int _aboveNone; // so that default is NONE and not the first colour

    public ColorIndex(int value) => _aboveNone = unchecked(value - int.MinValue);

    public int Value => unchecked(_aboveNone + int.MinValue);

    /// <summary>One of the game's colours.</summary>
    public bool IsReal => Value >= 0;

    public override string ToString() => Value.ToString(CultureInfo.InvariantCulture);
}
