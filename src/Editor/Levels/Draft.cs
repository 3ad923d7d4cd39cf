using System.Text.Json;
using System.Text.Json.Nodes;
using Coppermere.Player;

namespace Custom;

/// <summary>What isn't saved of a level, as it lies beside its file.</summary>
/// <param name="Level">The level as it was left, in JSON.</param>
/// <param name="BegunOn">What the file held when the designer began; null if there was none.</param>
/// <param name="Other">An older one, in whose place he went on with the file. It stays until he has saved.</param>
/// <param name="Ticked">How hard the level shall be for players; null: as they have it.</param>
internal sealed record Draft(string Level, string? BegunOn, Draft? Other = null, Difficulty? Ticked = null)
{
    private const string Unknown = ""; // no file holds this

    /// <summary>Where it lies; null for one that hasn't been kept yet.</summary>
    public string? File { get; init; }

    /// <exception cref="FormatException">It is damaged.</exception>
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

    // Null: older editors kept nothing but the level.
    private static Draft? Read(JsonObject root) => root["level"] is not { } level ? null
        : new(level.GetValue<string>(), root["begunOn"]?.GetValue<string>(), root["other"] is JsonObject other ? Read(other) : null,
            Enum.TryParse<Difficulty>(root["ticked"]?.GetValue<string>(), out var ticked) ? ticked : null);

    private JsonObject Write() => new()
    {
        ["begunOn"] = BegunOn, ["level"] = Level, ["other"] = Other?.Write(), ["ticked"] = Ticked?.ToString(),
    };
}
