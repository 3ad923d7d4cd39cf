using System.Text.Json.Serialization;

namespace Custom;

public sealed record Tutorial(int LevelIndex, [property: JsonPropertyName("type")] Tutorial.Type Kind, IReadOnlyList<TutorialInfo> InfoList)
{
    public enum Type
    {
        /// <summary>Shown over the popup before the level.</summary>
        READY = 0,

        /// <summary>Shown on the board.</summary>
        PLAY = 1,
    }

    /// <summary>The first step that a player can't complete. Null if there is none.</summary>
    public TutorialInfo? ImpossibleStep => InfoList.FirstOrDefault(info => !info.CanEnd(Kind));
}
