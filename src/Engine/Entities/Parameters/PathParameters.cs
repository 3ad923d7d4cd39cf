namespace Dovudaz;

/// <summary>One tile of a path, with the sides where it is entered and left.</summary>
public abstract class AbstractPathParameter : Parameter
{
    public PathType Type { get; set; }

    public Direction Input { get; set; }

    public Direction Output { get; set; }
}

public sealed class PathParameter : AbstractPathParameter;

public sealed class ConveyorParameter : AbstractPathParameter
{
    public int TargetIndex { get; set; }
}

public sealed class RollUpParameter : AbstractPathParameter
{
    public bool IsBegin { get; set; }
}

public class DirectionParameter : Parameter
{
    public Direction Direction { get; set; }
}

public sealed class PortalParameter : DirectionParameter
{
    public int TargetIndex { get; set; }
}
