namespace Coppermere.Account;

/// <summary>Stores players' feedback in the folder "opinions", with one file for each message.</summary>
public static class OpinionServer
{
    public static FolderServer Make(ServerFolder folder) => new(folder, new Dictionary<string, Func<ServerCall, object>>
    {
        ["SendOpinion"] = call =>
        {
            call.Folder.Write("opinions", Guid.CreateVersion7().ToString("N"), call.Read<Opinion>()); // IDs of version 7 sort by time
            return new Opinion.Receipt(Success);
        },
    })
    {
        Open = ["SendOpinion"],
    };
}
