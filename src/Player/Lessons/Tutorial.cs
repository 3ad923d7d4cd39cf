using System.Text.Json;
using System.Text.Json.Serialization;

namespace Custom;

/// <summary>A lesson: what the player is shown in a level, step by step.</summary>
/// <param name="LevelIndex">The number of the level.</param>
/// <param name="Kind">When it is shown.</param>
/// <param name="InfoList">Its steps.</param>
public sealed record Tutorial(int LevelIndex, [property: JsonPropertyName("type")] Tutorial.Type Kind, IReadOnlyList<TutorialInfo> InfoList)
{
    private static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web) { Converters = { new JsonStringEnumConverter() } };

    public enum Type
    {
        /// <summary>Over the popup before the level.</summary>
        READY = 0,

        /// <summary>On the board.</summary>
        PLAY = 1,
    }

    /// <summary>The first step out of which a player couldn't get.</summary>
    public TutorialInfo? Trap => InfoList.FirstOrDefault(info => !info.CanEnd(Kind));

    /// <exception cref="JsonException">The text is damaged.</exception>
    public static IReadOnlyList<Tutorial> ReadAll(string text) => JsonSerializer.Deserialize<TutorialDataStorage>(text, Options)?.TutorialDataList ?? [];

    private sealed record TutorialDataStorage(IReadOnlyList<Tutorial> TutorialDataList);
}
