using System.Text.Json;
using VelModule.SimpleJsonBase;
using VovUzorudid;

namespace Coppermere.Account;

/// <summary>Delivers the messages that are added to "messages/everyone.json" while the game is running.</summary>
public sealed class LocalMessaging(ServerFolder folder) : IMessaging
{
    private const float PollInterval = 15; // seconds

    public async Task<bool> Start(Action<FirebaseMessageArgs> received)
    {
        var known = await Read();
        Poll(known, received).Forget();
        return known is not null;
    }

    private async Task Poll(JsonElement[]? known, Action<FirebaseMessageArgs> received)
    {
        var waits = GameLoop.Current.Waits;
        while (true)
        {
            await waits.RealSeconds(PollInterval);
            if (await Read() is not { } all) continue; // the folder may be available again next time
            foreach (var message in SimpleJsonConverter.DeserializeEach<FirebaseMessageArgs>(all.Skip(known?.Length ?? all.Length))) received(message);
            known = all;
        }
    }

    /// <summary>Returns all messages in the file. Null if the folder can't be reached, or if the file is being written at the moment.</summary>
    private async Task<JsonElement[]?> Read()
    {
        var file = folder.PathOf(Path.Combine("messages", "everyone.json"));
        try
        {
            return await Task.Run(() => folder.RunExclusively(() =>
                File.Exists(file) ? JsonSerializer.Deserialize<JsonElement[]>(File.ReadAllText(file)) : []));
        }
        catch (Exception error) when (error is HttpRequestException or JsonException)
        {
            return null;
        }
    }
}
