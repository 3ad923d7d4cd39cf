using System.Text.Json.Serialization;

namespace Dovudaz;

/// <summary>One tile of a path: where it is entered and where it is left.</summary>
public abstract class AbstractPathParameter : Parameter
{
    [JsonPropertyName("type")]
    public PathType Type { get; set; }

    [JsonPropertyName("input")]
    public Direction Input { get; set; }

    [JsonPropertyName("output")]
    public Direction Output { get; set; }
}

public sealed class PathParameter : AbstractPathParameter;

public sealed class ConveyorParameter : AbstractPathParameter
{
    [JsonPropertyName("targetIndex")]
    public int TargetIndex { get; set; }
}

public sealed class RollUpParameter : AbstractPathParameter
{
    [JsonPropertyName("isBegin")]
    public bool IsBegin { get; set; }
}

public class DirectionParameter : Parameter
{
    [JsonPropertyName("direction")]
    public Direction Direction { get; set; }
}

public sealed class PortalParameter : DirectionParameter
{
    [JsonPropertyName("targetIndex")]
    public int TargetIndex { get; set; }
}
