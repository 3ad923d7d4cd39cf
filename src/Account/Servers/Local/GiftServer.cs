using System.Text.Json;
using VelModule.SimpleJsonBase;
using VovUzorudid.Frostbell;

namespace Coppermere.Account;

/// <summary>Hands out the gifts in the folder "gifts": those in "everyone.json" to all players, and those in an account's file to its player.</summary>
public static class GiftServer
{
    private const string Kind = "gifts";
    private const string TakenKind = "gifts-taken";
    private const string Everyone = "everyone";

    public static FolderServer Make(ServerFolder folder) => new(folder, new Dictionary<string, Func<ServerCall, object>>
    {
        ["LoadItems"] = call => new LoadItemsResult(Success, null, [.. Waiting(call)]),
        ["ReceiveItems"] = call => new ReceiveItemsResult(Take(call, [call.Read<ReceiveItemsParam>().itemId]), null),
        ["ReceiveMultipleItems"] = call => new ReceiveMultipleItemsResult(Take(call, call.Read<ReceiveMultipleItemsParam>().itemIds), null),
    });

    private static IEnumerable<ItemInfo> Waiting(ServerCall call)
    {
        var taken = Taken(call);
        return new[] { Everyone, call.UserId }.SelectMany(id => SimpleJsonConverter.DeserializeEach<ItemInfo>(call.Folder.Read<JsonElement[]>(Kind, id)))
            .Where(gift => !taken.Contains(gift._id ?? ""));
    }

    private static string Take(ServerCall call, IReadOnlyList<string> ids)
    {
        if (ids.Except(Waiting(call).Select(gift => gift._id)).Any()) return Failure;
        call.Folder.Write(TakenKind, call.UserId, Taken(call).Union(ids).ToHashSet());
        return Success;
    }

    private static HashSet<string> Taken(ServerCall call) => call.Folder.Read<HashSet<string>>(TakenKind, call.UserId) ?? [];
}
