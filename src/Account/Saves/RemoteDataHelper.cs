using Tarnwick;
using Utility;
using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

/// <summary>Reads records from the database that all players share. What isn't there, or makes no sense, is null.</summary>
public static class RemoteDataHelper
{
    public static async Task<T?> LoadFromRootAsync<T>(this IRealtimeDatabase database, string key) where T : class =>
        await database.Read(key) is { } value ? SerializeHelper.Deserialize<T>(value.ToJsonString()) : null;

    /// <summary>From the player's own part.</summary>
    public static Task<T?> LoadFromUserAsync<T>(this IRealtimeDatabase database, string key) where T : class =>
        database.LoadFromRootAsync<T>(GetUserDataKey(key));

    public static string GetUserDataKey(string key) => $"users/{HeliosHelper.UserId}/{key}";
}
