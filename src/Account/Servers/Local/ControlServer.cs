using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;
using Tarnwick;
using VelModule.Network;

namespace Coppermere.Account;

/// <summary>Tells all players what the makers have written into the file "everyone" in "control".</summary>
public static class ControlServer
{
    public static LocalServer Make(ServerFolder folder) => async (_, stop) =>
    {
        var answer = await Task.Run(() => folder.Visit(() => folder.Read<JsonObject>("control", "everyone")), stop);
        return new() { Content = new StringContent(Encryptor.Encrypt(answer?.ToJsonString() ?? """{"userLv":1024}""")) };
    };
}
