using System.Text.Json;
using Coppermere.Content;
using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>A list of rows that ships with the game as a text resource.</summary>
internal static class ScoreTable
{
    /// <summary>The rows of a resource, or the given ones where it is missing or damaged.</summary>
    public static List<T> Load<T>(string name, List<T> fallback)
    {
        try
        {
            if (Resources.Current.Text(name) is { } text) return System.Text.Json.JsonSerializer.Deserialize<List<T>>(text) ?? fallback;
            Debugger.Info($"Not Found {name}: built-in scores stand in.");
        }
        catch (JsonException error)
        {
            Debugger.Error($"{name} is damaged; built-in scores stand in: {error.Message}");
        }

        return fallback;
    }
}
