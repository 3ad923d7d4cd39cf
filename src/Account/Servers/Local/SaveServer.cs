using System.Collections.Specialized;
using System.Web;
using VovUzorudid.Mirrorleaf;

namespace Coppermere.Account;

/// <summary>Stores one saved game per account.</summary>
public static class SaveServer
{
    internal static readonly Dictionary<string, Func<SavedGame, ServerCall, object>> Operations = new()
    {
        ["LoadDataIfNotEqual"] = (game, call) => game.Load(call.Read<LoadDataIfNotEqualParam>()),
        ["UpdateDeviceId"] = (game, call) => game.Claim(call.Read<UpdateDeviceIdParam>()),
        ["ReplaceDataIfNotEqual"] = (game, call) => game.Replace(ReadReplace(HttpUtility.ParseQueryString(call.Body))),
        ["UpdateData"] = (game, call) => game.Update(ReadUpdate(HttpUtility.ParseQueryString(call.Body))),
    };

    public static FolderServer Make(ServerFolder folder) =>
        new(folder, Operations.ToDictionary(operation => operation.Key, operation => new Func<ServerCall, object>(call => Answer(call, operation.Value))));

    private static object Answer(ServerCall call, Func<SavedGame, ServerCall, object> operation)
    {
        var game = call.Folder.Read<SavedGame>(SavedGame.Kind, call.UserId) ?? new();
        var before = game with { };
        var answer = operation(game, call);
        if (game != before) call.Folder.Write(SavedGame.Kind, call.UserId, game);
        return answer;
    }

    private static ReplaceDataIfNotEqualParam ReadReplace(NameValueCollection form) =>
        new(form["deviceId"] ?? "", form["lastUpdatedAt"] ?? "", ReadMap(form, "clientData"), form["uploadId"]);

    private static UpdateDataParam ReadUpdate(NameValueCollection form) => new(form["deviceId"] ?? "", ReadMap(form, "maps"), form["uploadId"]);

    private static Dictionary<string, string> ReadMap(NameValueCollection form, string name) =>
        form.AllKeys.OfType<string>().Where(key => key.StartsWith(name + "[", StringComparison.Ordinal))
            .ToDictionary(key => key[(name.Length + 1)..^1], key => form[key]!);
}
