using System.Text.Json.Serialization;

namespace Custom;

/// <summary>A level's entry in the list of episodes.</summary>
/// <param name="ButtonType">Only used by other tools. On the map, the color of a button shows the level's difficulty.</param>
public sealed record LevelDrawInfo([property: JsonPropertyName("buttonType")] LevelButtonType ButtonType)
{
    [JsonIgnore]
    public int LevelZeroBasedIndex { get; init; }

    public int LevelOneBasedIndex => LevelZeroBasedIndex + 1;
}

/// <summary>Colors, and characters that used to wait in some levels.</summary>
public enum LevelButtonType { Red, Yellow, Green, Blue, Magneta, Orange, Penguin, Purple, Yeti }
