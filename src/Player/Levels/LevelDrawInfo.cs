using System.Text.Json.Serialization;

namespace Custom;

/// <summary>A level's entry in the list of episodes.</summary>
/// <param name="ButtonType">Not used by the game: on the map, the color of a button shows the level's difficulty.</param>
public sealed record LevelDrawInfo([property: JsonPropertyName("buttonType")] LevelButtonType ButtonType)
{
    [JsonIgnore]
    public int LevelZeroBasedIndex { get; init; }

    public int LevelOneBasedIndex => LevelZeroBasedIndex + 1;
}

/// <summary>Color of a level's button. Penguin and Yeti are characters that some levels once showed instead.</summary>
public enum LevelButtonType { Red, Yellow, Green, Blue, Magneta, Orange, Penguin, Purple, Yeti }
