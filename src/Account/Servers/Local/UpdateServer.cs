using System.Text.Json.Nodes;
using VelModule.Network;

namespace Coppermere.Account;

/// <summary>Tells of newer versions what the makers have written into the file "everyone" in "updates".</summary>
public static class UpdateServer
{
    public static LocalServer Make(ServerFolder folder) => async (_, stop) =>
    {
        var answer = await Task.Run(() => folder.Visit(() => folder.Read<JsonArray>("updates", "everyone")), stop);
        return new() { Content = new StringContent(answer?.ToJsonString() ?? "[]") };
    };
}
