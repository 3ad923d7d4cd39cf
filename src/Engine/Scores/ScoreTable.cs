using Coppermere.Content;

namespace Dovudaz;

/// <summary>Reads score tables that ship with the game as JSON resources.</summary>
internal static class ScoreTable
{
    public static Shipped<List<T>> Of<T>(string path) where T : class => new(path, Read<T>, () => []);

    /// <summary>Loads a table as a dictionary. If a key occurs twice, the later row is used.</summary>
    public static Shipped<Dictionary<TKey, T>> Of<T, TKey>(string path, Func<T, TKey> key) where T : class where TKey : notnull =>
        new(path, text => Read<T>(text)?.GroupBy(key).ToDictionary(rows => rows.Key, rows => rows.Last()), () => []);

    private static List<T>? Read<T>(string text) where T : class =>
        System.Text.Json.JsonSerializer.Deserialize<List<T?>>(text)?.OfType<T>().ToList();
}
