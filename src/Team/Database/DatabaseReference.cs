using System.Text.Json.Nodes;
using Tarnwick;

namespace VelModule.TeamRef;

/// <summary>A place in the database, whether or not there is something.</summary>
/// <param name="Database">The one that the place is in.</param>
/// <param name="Path">From its root, which has an empty one.</param>
public sealed record DatabaseReference(IRealtimeDatabase Database, string Path)
{
    public string Key => Path[(Path.LastIndexOf('/') + 1)..];

    public DatabaseReference Child(string name) => this with { Path = Path.Length == 0 ? name : $"{Path}/{name}" };

    public async Task<DataSnapshot> GetValue() => new(Key, await Database.Read(Path));

    public Task SetValue(JsonNode value) => Database.Write(Path, value);

    public Task RemoveValue() => Database.Write(Path, null);
}
