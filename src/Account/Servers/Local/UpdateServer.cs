using System.Text.Json.Nodes;
using VelModule.Network;

namespace Coppermere.Account;

/// <summary>Announces the newer versions that are listed in "updates/everyone.json".</summary>
public static class UpdateServer
{
    public static LocalServer Make(ServerFolder folder) => async (_, stop) =>
    {
        var answer = await Task.Run(() => folder.RunExclusively(() => folder.Read<JsonArray>("updates", "everyone")), stop);
        return new() { Content = new StringContent(answer?.ToJsonString() ?? "[]") };
    };
}
