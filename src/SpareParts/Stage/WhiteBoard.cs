using Coppermere.Stage;

namespace VelModule.Utility;

/// <summary>Stores things by key, so that any code can find them.</summary>
public sealed class WhiteBoard
{
    private readonly Dictionary<string, Thing> _things = [];

    public void Write(string key, Thing value) => _things[key] = value;

    /// <summary>Does nothing if the key now belongs to another thing.</summary>
    public void Erase(string key, Thing value)
    {
        if (_things.GetValueOrDefault(key) == value) _things.Remove(key);
    }

    public Thing? Read(string key) => _things.TryGetValue(key, out var thing) && thing.Exists() ? thing : null;

    public T? Read<T>(string key) where T : class => Read(key)?.Find<T>();
}
