using System.Text.Json;
using VovUzorudid.Diagnostics;

namespace VelModule.SimpleJsonBase;

/// <summary>Converts requests to servers to JSON, and their responses back.</summary>
public static class SimpleJsonConverter
{
    public static ISimpleJsonSerializer Serializer { get; set; } = new DefaultSimpleJsonSerializer();

    public static ISimpleJsonSerializer FindSerializer() => Serializer ?? throw new InvalidOperationException("Serializer Not Initialized");

    public static string Serialize(object? o) => Serializer.Serialize(o);

    public static T? Deserialize<T>(string jsonString) => Serializer.Deserialize<T>(jsonString);

    /// <summary>Reads a list that people may have edited by hand. Entries that can't be read are logged and skipped.</summary>
    public static IReadOnlyList<T> DeserializeEach<T>(IEnumerable<JsonElement>? list) where T : class => [.. (list ?? []).Select(ReadOrSkip<T>).OfType<T>()];

    private static T? ReadOrSkip<T>(JsonElement item) where T : class
    {
        try
        {
            return Deserialize<T>(item.GetRawText()) ?? throw new JsonException("It is null.");
        }
        catch (JsonException error)
        {
            Debugger.Error($"A {typeof(T).Name} in a list can't be read, and is left out: {error.Message}");
            return null;
        }
    }
}
