/*
 * Holds stored durabilities, alone or with one more value. Code can read and set them through
 * IDurabilityParameter, whichever class holds them.
 */
namespace Dovudaz;

public interface IDurabilityParameter
{
    int Durability { get; set; }
}

public abstract class AbstractDurabilityParameter : Parameter, IDurabilityParameter
{
    public int Durability { get; set; }

    /// <summary>
    /// Orders by durability across the derived classes: 3 against 1 gives 2, and a cover equals a
    /// plain durability of the same value. Count and IsFixed are not compared. Parameters outside
    /// this hierarchy give -1, even if they implement IDurabilityParameter.
    /// </summary>
    public override int CompareTo(Parameter other) =>
        other is AbstractDurabilityParameter durable ? Durability - durable.Durability : -1;
}

public sealed class DurabilityParameter : AbstractDurabilityParameter;

public sealed class CountAndDurabilityParameter : AbstractDurabilityParameter
{
    public int Count { get; set; }
}

public sealed class CoverParameter : AbstractDurabilityParameter
{
    public bool IsFixed { get; set; }
}

public sealed class DurabilityAndColorParameter : Parameter, IDurabilityParameter, IColor
{
    public int Durability { get; set; }

    public ColorIndex Color { get; set; }
}

public sealed class DurabilityAndGroupParameter : Parameter, IDurabilityParameter
{
    public int Durability { get; set; }

    public int Group { get; set; }
}

public sealed class DurabilityAndMoveParameter : Parameter, IDurabilityParameter
{
    public int Durability { get; set; }

    public int Move { get; set; }
}

public sealed class DurabilityAndActiveParameter : Parameter, IDurabilityParameter
{
    public int Durability { get; set; }

    public bool IsActive { get; set; }
}
