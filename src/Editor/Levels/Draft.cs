using System.Text.Json;
using System.Text.Json.Nodes;
using Coppermere.Player;

namespace Custom;

/// <summary>Unsaved state of a level, stored next to its file.</summary>
/// <param name="Level">The edited level in JSON.</param>
/// <param name="OriginalText">Content of the level's file on which the edits are based. Null if there was no file.</param>
/// <param name="Rejected">Older draft that the designer rejected in favor of the file. It is kept until the level is saved.</param>
/// <param name="UnsavedDifficulty">Unsaved difficulty. Null if it hasn't changed.</param>
internal sealed record Draft(string Level, string? OriginalText, Draft? Rejected = null, Difficulty? UnsavedDifficulty = null)
{
    private const string Unknown = ""; // original text for drafts that don't contain one; a valid level file is never empty

    /// <summary>Path of the draft. Null if it hasn't been written yet.</summary>
    public string? File { get; init; }

    /// <exception cref="FormatException">The text is damaged.</exception>
    public static Draft Parse(string text)
    {
        try
        {
            return JsonNode.Parse(text) is JsonObject root ? Read(root) ?? new(text, Unknown) : throw new FormatException("The draft isn't a JSON object.");
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            throw new FormatException(error.Message, error);
        }
    }

    public string Print() => Write().ToJsonString();

    // Returns null for a draft of an older editor, which contains only the level's JSON.
    private static Draft? Read(JsonObject root)
    {
        if (root["level"] is not { } level) return null;
        var originalText = root["begunOn"]?.GetValue<string>();
        var rejected = root["other"] is JsonObject other ? Read(other) : null;
        var hasDifficulty = Enum.TryParse<Difficulty>(root["ticked"]?.GetValue<string>(), out var difficulty);
        return new(level.GetValue<string>(), originalText, rejected, hasDifficulty ? difficulty : null);
    }

    private JsonObject Write() => new()
    {
        ["begunOn"] = OriginalText, ["level"] = Level, ["other"] = Rejected?.Write(), ["ticked"] = UnsavedDifficulty?.ToString(),
    };
}
