using System.Text.Json;
using System.Text.Json.Nodes;
using Coppermere.Player;

namespace Custom;

/// <summary>Unsaved state of a level, stored next to its file.</summary>
/// <param name="Level">The edited level in JSON.</param>
/// <param name="OriginalText">Content of the level's file when the designer started. Null if there was no file.</param>
/// <param name="Other">Older draft that the designer rejected in favor of the file. It is kept until the level is
/// saved.</param>
/// <param name="UnsavedDifficulty">Unsaved difficulty. Null if it hasn't changed.</param>
internal sealed record Draft(string Level, string? OriginalText, Draft? Other = null, Difficulty? UnsavedDifficulty = null)
{
    private const string Unknown = ""; // never equal to the content of a file

    /// <summary>Path of the draft. Null if it hasn't been written yet.</summary>
    public string? File { get; init; }

    /// <exception cref="FormatException">The text is damaged.</exception>
    public static Draft Parse(string text)
    {
        try
        {
            return JsonNode.Parse(text) is JsonObject root ? Read(root) ?? new(text, Unknown) : throw new FormatException("This is no draft.");
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            throw new FormatException(error.Message, error);
        }
    }

    public string Print() => Write().ToJsonString();

    // Returns null for drafts of older editors, which contain only the level.
    private static Draft? Read(JsonObject root) => root["level"] is not { } level ? null
        : new(level.GetValue<string>(), root["begunOn"]?.GetValue<string>(), root["other"] is JsonObject other ? Read(other) : null,
            Enum.TryParse<Difficulty>(root["ticked"]?.GetValue<string>(), out var ticked) ? ticked : null);

    private JsonObject Write() => new()
    {
        ["begunOn"] = OriginalText, ["level"] = Level, ["other"] = Other?.Write(), ["ticked"] = UnsavedDifficulty?.ToString(),
    };
}
