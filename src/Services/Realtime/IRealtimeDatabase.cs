using System.Text.Json.Nodes;

namespace Tarnwick;

/// <summary>A tree of values that all players share. A path joins names by "/". Where nobody answers, all of it ends in an <see cref="IOException"/>.</summary>
public interface IRealtimeDatabase
{
    /// <summary>The path of a value that tells whether somebody answers. It is there for watching.</summary>
    const string Connected = ".info/connected";

    /// <summary>Null where there is nothing.</summary>
    Task<JsonNode?> Read(string path);

    /// <param name="value">Null takes away what is there.</param>
    Task Write(string path, JsonNode? value);

    /// <summary>Changes a value while nobody else does.</summary>
    /// <param name="change">Told the value as it is, perhaps several times, and perhaps beside the game. Null leaves it so.</param>
    /// <returns>Whether it was changed.</returns>
    Task<bool> Change(string path, Func<JsonNode?, JsonNode?> change);

    /// <summary>Tells how a part of the tree stands, now and after each change, until what it answers is thrown away. While nobody answers it waits.</summary>
    Task<IDisposable> Watch(string path, Action<JsonNode?> changed);

    /// <summary>Takes a value away as soon as this player is no longer connected, for whatever reason.</summary>
    Task RemoveWhenGone(string path);
}
