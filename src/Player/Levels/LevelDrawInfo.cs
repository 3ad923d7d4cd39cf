using System.Text.Json.Serialization;

namespace Custom;

/// <summary>A level as the list of episodes tells of it.</summary>
/// <param name="ButtonType">Only for other tools: on the map, all buttons go by how hard their levels are.</param>
public sealed record LevelDrawInfo([property: JsonPropertyName("buttonType")] LevelButtonType ButtonType)
{
    [JsonIgnore]
    public int LevelZeroBasedIndex { get; init; }

    public int LevelOneBasedIndex => LevelZeroBasedIndex + 1;
}

/// <summary>Colours, and who once waited in some levels.</summary>
public enum LevelButtonType { Red, Yellow, Green, Blue, Magneta, Orange, Penguin, Purple, Yeti }
