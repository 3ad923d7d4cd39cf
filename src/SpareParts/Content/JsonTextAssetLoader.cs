using System.Text.Json;
using Coppermere.Content;
using VovUzorudid.Diagnostics;

namespace VelModule.Utility;

/// <summary>Loads an object of type <typeparamref name="T"/> that ships with the game.</summary>
/// <param name="path">Path of the resource, without its extension.</param>
/// <param name="defaultInstance">Used if the resource is missing or damaged.</param>
public sealed class JsonTextAssetLoader<T>(string path, T defaultInstance)
{
    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    public bool TryLoad(out T instance)
    {
        instance = defaultInstance;
        if (Resources.Current.Text(path) is not { } text) return false;
        try
        {
            if (JsonSerializer.Deserialize<T>(text, Options) is not { } read) return false;
            instance = read;
            return true;
        }
        catch (JsonException)
        {
            ColoredDebug.Log($"{path} can't be read as JSON: {text}", DebugColor.Red);
            return false;
        }
    }

    /// <summary>Only logs an error, because resources that ship with the game are read-only.</summary>
    public void Save(T instance) => ColoredDebug.Log($"{path} can't be changed by the game.", DebugColor.Red);
}
