using Tarnwick;

namespace VovUzorudid.Mirrorleaf;

/// <summary>Other ways to the database that all players share: for who doesn't await, and for who only wants to know whether something is there.</summary>
public static class RemoteDataAnswers
{
    public static async Task<bool> HasKey(this IRealtimeDatabase database, string key) => await database.Read(key) is not null;

    /// <param name="database">Of all players.</param>
    /// <param name="key">Where it goes.</param>
    /// <param name="data">Any record.</param>
    /// <param name="completed">Told whether it is there.</param>
    public static void SaveToRoot(this IRealtimeDatabase database, string key, object data, Action<bool> completed) =>
        Tell(database.SaveToRootAsync(key, data), completed).Forget();

    /// <summary>As <see cref="SaveToRoot"/>, to the player's own part.</summary>
    public static void SaveToUserJson(this IRealtimeDatabase database, string key, object value, Action<bool> completed) =>
        database.SaveToRoot(RemoteDataHelper.GetUserDataKey(key), value, completed);

    private static async Task Tell(Task saving, Action<bool> completed)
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
