using System.Text.Json.Nodes;

namespace Tarnwick;

/// <summary>
/// Tree of values shared by all players. Names in a path are joined by "/". Without a connection, the methods throw an
/// <see cref="IOException"/>.
/// </summary>
public interface IRealtimeDatabase
{
    /// <summary>Path of a boolean that tells whether there is a connection. Use it with <see cref="Watch"/>.</summary>
    const string Connected = ".info/connected";

    /// <summary>Returns null if there is no value.</summary>
    Task<JsonNode?> Read(string path);

    /// <param name="value">Null removes the value.</param>
    Task Write(string path, JsonNode? value);

    /// <summary>Changes a value in a transaction.</summary>
    /// <param name="change">Returns the new value for the current one, or null to change nothing. May run several times, on any thread.</param>
    /// <returns>Whether the value was changed.</returns>
    Task<bool> Change(string path, Func<JsonNode?, JsonNode?> change);

    /// <summary>Calls back with the current value and after each change, until the result is disposed. Pauses while there is no connection.</summary>
    Task<IDisposable> Watch(string path, Action<JsonNode?> changed);

    /// <summary>Removes a value as soon as this player is disconnected, for whatever reason.</summary>
    Task RemoveOnDisconnect(string path);
}
