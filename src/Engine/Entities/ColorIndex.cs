using System.Globalization;

namespace Dovudaz;

/// <summary>A color: its position in the game's list of color names, or one of four special values.</summary>
public readonly record struct ColorIndex
{
    /// <summary>No color; the default value.</summary>
    public static readonly ColorIndex NONE;

    /// <summary>Any color; used in missions.</summary>
    public static readonly ColorIndex ALL = new(-3);

    /// <summary>A random color, chosen when play begins or creates the entity.</summary>
    public static readonly ColorIndex RANDOM = new(-2);

    /// <summary>For pieces that can have a color but have none. They never match other pieces.</summary>
    public static readonly ColorIndex NO_COLOR = new(-1);

    private readonly int _aboveNone; // offset from NONE, so that default(ColorIndex) is NONE and not the first color

    public ColorIndex(int value) => _aboveNone = unchecked(value - int.MinValue);

    public int Value => unchecked(_aboveNone + int.MinValue);

    /// <summary>True for the game's colors, false for special values.</summary>
    public bool IsReal => Value >= 0;

    public override string ToString() => Value.ToString(CultureInfo.InvariantCulture);
}
