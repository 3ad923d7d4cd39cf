using System.Text.Json.Serialization;

namespace Custom;

/// <summary>A lesson: what the player is shown in a level, step by step.</summary>
/// <param name="LevelIndex">The number of the level.</param>
/// <param name="Kind">When it is shown.</param>
/// <param name="InfoList">Its steps.</param>
public sealed record Tutorial(int LevelIndex, [property: JsonPropertyName("type")] Tutorial.Type Kind, IReadOnlyList<TutorialInfo> InfoList)
{
    public enum Type
    {
        /// <summary>It is shown over the popup before the level.</summary>
        READY = 0,

        /// <summary>It is shown on the board.</summary>
        PLAY = 1,
    }

    /// <summary>The first step out of which a player couldn't get.</summary>
    public TutorialInfo? Trap => InfoList.FirstOrDefault(info => !info.CanEnd(Kind));
}
