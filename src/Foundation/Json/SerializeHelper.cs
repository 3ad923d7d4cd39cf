using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Storage;
using VovUzorudid.Diagnostics;

namespace Utility;

/// <summary>JSON format for the game's own data. Errors are logged, not thrown. The JSON can't choose which types are created.</summary>
public static class SerializeHelper
{
    public static JsonSerializerOptions SerializerSettings { get; } = new()
    {
        IncludeFields = true,
        WriteIndented = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        ReferenceHandler = ReferenceHandler.IgnoreCycles,
    };

    /// <summary>Returns null if the data can't be written as JSON.</summary>
    public static string? Serialize<T>(T data)
    {
        try
        {
            return JsonSerializer.Serialize(data, SerializerSettings);
        }
        catch (Exception error) when (IsJsonError(error))
        {
            Debugger.Error($"Json Serialize Error!!: {error.Message}, {data}");
            return null;
        }
    }

    /// <summary>Returns the default value if the text isn't valid JSON for this type.</summary>
    public static T? Deserialize<T>(string? jsonStr)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(jsonStr ?? "", SerializerSettings);
        }
        catch (Exception error) when (IsJsonError(error))
        {
            Debugger.Error($"Json Deserialize Error!!: {error.Message}, {jsonStr}");
            return default;
        }
    }

    /// <summary>Stores data under a key. If it can't be written as JSON, the old value stays. Callers must save the preferences themselves.</summary>
    public static void SaveJson<T>(string key, T data)
    {
        if (Serialize(data) is { } text) Preferences.Current.SetString(key, text);
    }

    public static T? LoadJson<T>(string key) => Preferences.Current.GetString(key) is { Length: > 0 } text ? Deserialize<T>(text) : default;

    private static bool IsJsonError(Exception error) => error is JsonException or NotSupportedException or ArgumentException or InvalidOperationException;
}
