using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Storage;
using VovUzorudid.Diagnostics;

namespace Utility;

/// <summary>The JSON in which the game keeps and sends its own records. No text can choose a type, and a damaged one counts as nothing.</summary>
public static class SerializeHelper
{
    public static JsonSerializerOptions SerializerSettings { get; } = new()
    {
        IncludeFields = true,
        WriteIndented = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        ReferenceHandler = ReferenceHandler.IgnoreCycles,
    };

    /// <summary>Null for what no JSON can hold.</summary>
    public static string? Serialize<T>(T data)
    {
        try
        {
            return JsonSerializer.Serialize(data, SerializerSettings);
        }
        catch (Exception error) when (IsAboutJson(error))
        {
            Debugger.Error($"Json Serialize Error!!: {error.Message}, {data}");
            return null;
        }
    }

    /// <summary>Nothing for what is no JSON, or none of this type.</summary>
    public static T? Deserialize<T>(string? jsonStr)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(jsonStr ?? "", SerializerSettings);
        }
        catch (Exception error) when (IsAboutJson(error))
        {
            Debugger.Error($"Json Deserialize Error!!: {error.Message}, {jsonStr}");
            return default;
        }
    }

    /// <summary>Whoever calls saves. What can't be written leaves there what was stored before.</summary>
    public static void SaveJson<T>(string key, T data)
    {
        if (Serialize(data) is { } text) Preferences.Current.SetString(key, text);
    }

    public static T? LoadJson<T>(string key) => Preferences.Current.GetString(key) is { Length: > 0 } text ? Deserialize<T>(text) : default;

    private static bool IsAboutJson(Exception error) => error is JsonException or NotSupportedException or ArgumentException or InvalidOperationException;
}
