using System.Text.Json.Nodes;
using System.Web;
using Tarnwick;
using VelModule.Network;

namespace Coppermere.Account;

/// <summary>Sends the messages in "control/everyone.json" to all players, and counts in "control/read.json" how many have read them.</summary>
public static class ControlServer
{
    private const string Kind = "control";
    private const string ReadId = "read";

    public static LocalServer Make(ServerFolder folder) => async (request, stop) =>
    {
        var answer = await Task.Run(() => folder.RunExclusively(() => Answer(folder, request.RequestUri!)), stop);
        return new() { Content = new StringContent(Encryptor.Encrypt(answer)) };
    };

    private static string Answer(ServerFolder folder, Uri address)
    {
        if (address.AbsolutePath != ControlCenter.AckPath) return folder.Read<JsonObject>(Kind, "everyone")?.ToJsonString() ?? """{"userLv":1024}""";
        var idx = HttpUtility.ParseQueryString(Encryptor.Decrypt(HttpUtility.ParseQueryString(address.Query)["data"] ?? ""))["idx"] ?? "";
        var readers = folder.Read<Dictionary<string, int>>(Kind, ReadId) ?? [];
        readers[idx] = readers.GetValueOrDefault(idx) + 1;
        folder.Write(Kind, ReadId, readers);
        return "{}";
    }
}
