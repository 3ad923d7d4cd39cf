/*
 * Stores areas of the board together with the values of the entity that covers them, such as
 * durability, color or direction. The classes share the rectangle through AbstractRectParameter
 * and expose a single color or a durability through interfaces, so code can handle them without
 * knowing the class. ColorListAndRectParameter also converts its older form of colors when it is
 * read or written.
 */
namespace Dovudaz;

/// <summary>A rectangle of tiles. X and Y are the position of the lower left tile.</summary>
public abstract class AbstractRectParameter : Parameter
{
    public int X { get; set; }

    public int Y { get; set; }

    public int Width { get; set; }

    public int Height { get; set; }
}

public sealed class RectParameter : AbstractRectParameter;

public sealed class DurabilityAndRectParameter : AbstractRectParameter, IDurabilityParameter
{
    public int Durability { get; set; }

    public override string ToString() =>
        $"(DurabilityAndRectParameter, {X}, {Y}, {Width}, {Height}, {Durability})";
}

public sealed class RechargeableDurabilityAndRectParameter : AbstractRectParameter, IDurabilityParameter
{
    public int Durability { get; set; }

    public int RechargeCount { get; set; }
}

public sealed class ColorAndRectParameter : AbstractRectParameter, IColor
{
    public ColorIndex Color { get; set; }
}

public sealed class ColorAndRectAndDurabilityParameter : AbstractRectParameter, IColor, IDurabilityParameter
{
    public ColorIndex Color { get; set; }

    public int Durability { get; set; }
}

public sealed class ColorListAndRectParameter : AbstractRectParameter
{
    /// <summary>Used by older level files: one flag per color.</summary>
    public List<bool>? Colors { get; set; }

    public List<int>? ColorIndices { get; set; }

    /// <summary>
    /// The base copies only the references, so both lists are copied here. Otherwise a color added
    /// to the clone would also appear in the original. A null list stays null, which ListColors
    /// relies on.
    /// </summary>
    public override Parameter Clone()
    {
        var clone = (ColorListAndRectParameter)base.Clone();
        clone.Colors = Colors is null ? null : [.. Colors];
        clone.ColorIndices = ColorIndices is null ? null : [.. ColorIndices];
        return clone;
    }

    public override void OnSerialize() => ListColors();

    public override void OnDeserialize() => ListColors();

    /// <summary>
    /// Turns the flags into the positions of those that are true: true, false, true gives 0 and 2.
    /// Flags after the sixth are ignored. An existing ColorIndices, even an empty one, wins, so
    /// repeated calls change nothing.
    /// </summary>
    private void ListColors()
    {
        if (ColorIndices is null && Colors is { } flags)
            ColorIndices = [.. Enumerable.Range(0, Math.Min(flags.Count, 6)).Where(color => flags[color])];
    }
}

public sealed class CollectColorLockParameter : AbstractRectParameter, IColor, IDurabilityParameter
{
    public ColorIndex Color { get; set; }

    public int Durability { get; set; }

    public int Order { get; set; }
}

public sealed class DirectionClearParameter : AbstractRectParameter, IColor, IDurabilityParameter
{
    public int Durability { get; set; }

    public ColorIndex Color { get; set; }

    public Direction Direction { get; set; }

    public int Order { get; set; }
}

public sealed class BossParameter : AbstractRectParameter, IColor, IDurabilityParameter
{
    public ColorIndex Color { get; set; }

    public int Durability { get; set; }

    public Direction Direction { get; set; }
}
