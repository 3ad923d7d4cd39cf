using System.Text.Json.Nodes;

namespace Tarnwick;

/// <summary>A tree of values that all players share. A path joins names by "/". Where nobody answers, all of it ends in an <see cref="IOException"/>.</summary>
public interface IRealtimeDatabase
{
    /// <summary>Null where there is nothing.</summary>
    Task<JsonNode?> Read(string path);

    Task Write(string path, JsonNode value);

    /// <summary>Changes a value while nobody else does.</summary>
    /// <param name="path">Of the value.</param>
    /// <param name="change">Told the value as it is, perhaps several times. Null leaves it so.</param>
    /// <returns>Whether it was changed.</returns>
    Task<bool> Change(string path, Func<JsonNode?, JsonNode?> change);

    /// <summary>Tells how a part of the tree stands, now and after each change, until what it answers is thrown away.</summary>
    Task<IDisposable> Watch(string path, Action<JsonNode?> changed);
}
