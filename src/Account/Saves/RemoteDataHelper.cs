using System.Text.Json;
using System.Text.Json.Nodes;
using Tarnwick;
using Utility;
using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

/// <summary>
/// Stores records in the shared database. Missing and invalid records are read as null. All calls throw an <see cref="IOException"/> if
/// the database can't be reached.
/// </summary>
public static class RemoteDataHelper
{
    public static async Task<T?> LoadFromRootAsync<T>(this IRealtimeDatabase database, string key) where T : class =>
        await database.Read(key) is { } value ? SerializeHelper.Deserialize<T>(value.ToJsonString()) : null;

    /// <summary>Reads a record from the player's own part of the database.</summary>
    public static Task<T?> LoadFromUserAsync<T>(this IRealtimeDatabase database, string key) where T : class =>
        database.LoadFromRootAsync<T>(GetUserDataKey(key));

    public static Task SaveToRootAsync(this IRealtimeDatabase database, string key, object data) => database.Write(key, ToNode(data));

    public static async Task<bool> SaveToUserJsonAsync(this IRealtimeDatabase database, string key, object value)
    {
        await database.SaveToRootAsync(GetUserDataKey(key), value);
        return true;
    }

    public static async Task<bool> RemoveAtUserAsync(this IRealtimeDatabase database, string key)
    {
        await database.Write(GetUserDataKey(key), null);
        return true;
    }

    public static string GetUserDataKey(string key) => $"users/{HeliosHelper.UserId}/{key}";

    internal static JsonNode? ToNode(object data) => JsonSerializer.SerializeToNode(data, SerializeHelper.SerializerSettings);
}
