namespace Coppermere.Account;

/// <summary>Keeps what players think of the game in "opinions", a file for each time that one has told it.</summary>
public static class OpinionServer
{
    public static FolderServer Make(ServerFolder folder) => new(folder, new Dictionary<string, Func<ServerCall, object>>
    {
        ["SendOpinion"] = call =>
        {
            call.Folder.Write("opinions", Guid.CreateVersion7().ToString("N"), call.Read<Opinion>()); // the newest last
            return new Opinion.Receipt(Success);
        },
    })
    {
        Open = ["SendOpinion"],
    };
}
