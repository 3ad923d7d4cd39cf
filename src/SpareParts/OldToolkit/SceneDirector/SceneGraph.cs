using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Content;

namespace TWCommon;

/// <summary>Which screens and popups each scene of the stage holds, as the text "SceneGraph" tells.</summary>
public sealed class SceneGraph
{
    private const string Name = "SceneGraph";

    private static readonly JsonSerializerOptions Form = new() { IncludeFields = true, PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    /// <summary>Read anew each time; null if it isn't there or can't be read.</summary>
    public static SceneGraph? Get
    {
        get
        {
            if (Resources.Current.Text(Name) is not { } text)
            {
                Debugger.Error("SceneGraph.txt is not exist");
                return null;
            }
            try
            {
                return JsonSerializer.Deserialize<SceneGraph>(text, Form);
            }
            catch (JsonException error)
            {
                Debugger.Error($"SceneGraph JsonDeserializationException : {error.Message} on Line:{error.LineNumber + 1}  Col:{error.BytePositionInLine + 1}");
                return null;
            }
        }
    }

    [JsonPropertyName("uScenes")]
    public EngineScene[]? EngineScenes { get; init; }

    /// <param name="Name">Of the stage's scene.</param>
    /// <param name="Scenes">Its screens.</param>
    /// <param name="Popups">Its popups.</param>
    public sealed record EngineScene(string? Name, string[]? Scenes, string[]? Popups);
}
