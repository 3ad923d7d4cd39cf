using System.Text.Json.Nodes;
using Tarnwick;

namespace VelModule.TeamRef;

/// <summary>Node of the database. It doesn't have to exist.</summary>
/// <param name="Path">Path from the root of the database. Empty for the root itself.</param>
public sealed record DatabaseReference(IRealtimeDatabase Database, string Path)
{
    public string Key => Path[(Path.LastIndexOf('/') + 1)..];

    public DatabaseReference Child(string name) => this with { Path = Path.Length == 0 ? name : $"{Path}/{name}" };

    public async Task<DataSnapshot> GetValue() => new(Key, await Database.Read(Path));

    public Task SetValue(JsonNode value) => Database.Write(Path, value);

    public Task RemoveValue() => Database.Write(Path, null);
}
