using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Content;

namespace TWCommon;

/// <summary>Screens and popups of each scene of the stage, as listed in the text resource "SceneGraph".</summary>
public sealed class SceneGraph
{
    private const string Name = "SceneGraph";

    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true, PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    /// <summary>Reads the resource again each time. Null if it is missing or invalid.</summary>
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
                return JsonSerializer.Deserialize<SceneGraph>(text, Options);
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

    public sealed record EngineScene(string? Name, string[]? Scenes, string[]? Popups);
}
