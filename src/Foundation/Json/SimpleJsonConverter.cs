using System.Text.Json;
using VovUzorudid.Diagnostics;

namespace VelModule.SimpleJsonBase;

/// <summary>Turns what goes to servers into JSON, and their answers back.</summary>
public static class SimpleJsonConverter
{
    /// <summary>Says how. Another one holds from then on.</summary>
    public static ISimpleJsonSerializer Serializer { get; set; } = new DefaultSimpleJsonSerializer();

    /// <summary>The one that holds.</summary>
    public static ISimpleJsonSerializer FindSerializer() => Serializer ?? throw new InvalidOperationException("Serializer Not Initialized");

    public static string Serialize(object? o) => Serializer.Serialize(o);

    public static T? Deserialize<T>(string jsonString) => Serializer.Deserialize<T>(jsonString);

    /// <summary>For lists that people write by hand: what can't be read is left out, and the rest comes.</summary>
    public static IReadOnlyList<T> DeserializeEach<T>(IEnumerable<JsonElement>? list) where T : class => [.. (list ?? []).Select(ReadOne<T>).OfType<T>()];

    private static T? ReadOne<T>(JsonElement item) where T : class
    {
        try
        {
            return Deserialize<T>(item.GetRawText()) ?? throw new JsonException("It is nothing.");
        }
        catch (JsonException error)
        {
            Debugger.Error($"A {typeof(T).Name} in a list can't be read, and is left out: {error.Message}");
            return null;
        }
    }
}
