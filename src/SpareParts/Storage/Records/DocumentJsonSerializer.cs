using System.Text.Json;
using Coppermere.Storage;

namespace VelModule.Recorder;

public static class DocumentJsonSerializer
{
    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    public static string Serialize(IDocument document) =>
        JsonSerializer.Serialize(document.GetKeys().ToDictionary(key => key, key => document.Get<object>(key)), Options);

    /// <summary>Returns null if the text is "null".</summary>
    /// <exception cref="JsonException">The text isn't a JSON object.</exception>
    public static T? Deserialize<T>(string json) where T : class, IDocument, new()
    {
        if (PlainJson.ReadObject(json) is not { } values) return null;
        var document = new T();
        foreach (var (key, value) in values) document.Set(key, value);
        return document;
    }
}
