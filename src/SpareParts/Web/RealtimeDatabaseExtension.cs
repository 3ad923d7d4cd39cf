using Tarnwick;

namespace VovUzorudid.Mirrorleaf;

/// <summary>More ways to use the shared database: with callbacks instead of tasks, and to check whether a key exists.</summary>
public static class RealtimeDatabaseExtension
{
    public static async Task<bool> HasKey(this IRealtimeDatabase database, string key) => await database.Read(key) is not null;

    /// <param name="completed">Receives true if the data was saved.</param>
    public static void SaveToRoot(this IRealtimeDatabase database, string key, object data, Action<bool> completed) =>
        Notify(database.SaveToRootAsync(key, data), completed).Forget();

    /// <summary>Same as <see cref="SaveToRoot"/>, but for the player's own part of the database.</summary>
    public static void SaveToUserJson(this IRealtimeDatabase database, string key, object value, Action<bool> completed) =>
        database.SaveToRoot(RemoteDataHelper.GetUserDataKey(key), value, completed);

    private static async Task Notify(Task saving, Action<bool> completed)
    {
        var isSaved = true;
        try
        {
            await saving;
        }
        catch (IOException)
        {
            isSaved = false;
        }
        completed(isSaved);
    }
}
