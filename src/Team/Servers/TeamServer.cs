/*
 * Answers encrypted requests by running the function named in the envelope. The public Answer
 * decrypts and encrypts; the private one looks up the function, runs it in a transaction and turns
 * a refusal into an error code. Write then wraps the result and adds the state of the three
 * events, in the same transaction after a success and in a new one after a refusal. The time is
 * taken once per request and shared through TeamCall.
 */
using System.Net;
using Tarnwick;
using VelModule.Network;
using VelModule.Security;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>
/// Team server that runs inside the program. Stores all its data in the database, which clients also read directly. Each function runs as a
/// transaction.
/// </summary>
/// <param name="clock">Returns the current UTC time.</param>
public sealed class TeamServer(DataTree tree, Func<DateTime> clock)
{
    /// <summary>
    /// Keys must match the envelope's Api exactly, including case. A function returns its response
    /// message, or null if it has none, and refuses by throwing RefusedException.
    /// </summary>
    private static readonly Dictionary<string, Func<TeamCall, byte[]?>> Functions = new()
    {
        ["Common/clearStage"] = EventFunctions.ClearStage,
        ["Team/createUser"] = UserFunctions.CreateUser,
        ["Team/getUser"] = UserFunctions.GetUser,
        ["Team/getUsers"] = UserFunctions.GetUsers,
        ["Team/createTeam"] = DirectoryFunctions.CreateTeam,
        ["Team/getTeamList"] = DirectoryFunctions.GetTeamList,
        ["Team/searchTeams"] = DirectoryFunctions.SearchTeams,
        ["Team/editTeam"] = DirectoryFunctions.EditTeam,
        ["Team/joinTeam"] = MemberFunctions.JoinTeam,
        ["Team/leaveTeam"] = MemberFunctions.LeaveTeam,
        ["Team/promoteMember"] = MemberFunctions.PromoteMember,
        ["Team/kickMember"] = MemberFunctions.KickMember,
        ["Team/sendChatMessage"] = ChatFunctions.SendChatMessage,
        ["Team/requestHeart"] = ChatFunctions.RequestHeart,
        ["Team/sendHeart"] = ChatFunctions.SendHeart,
        ["Team/acceptJoinRequest"] = MemberFunctions.AcceptJoinRequest,
        ["Team/declineJoinRequest"] = MemberFunctions.DeclineJoinRequest,
        ["Team/setConnected"] = UserFunctions.SetConnected,
        ["Team/report"] = ChatFunctions.Report,
        ["StarRush/getCurrentRush"] = EventFunctions.GetCurrentRush,
        ["StarRush/getReward"] = EventFunctions.GetReward(StarRush.Instance),
        ["TeamChest/getTeamChestState"] = EventFunctions.GetTeamChestState,
        ["TeamChest/getReward"] = EventFunctions.GetReward(TeamChests.Instance),
        ["TeamRush/getTeamRushState"] = EventFunctions.GetTeamRushState,
        ["TeamRush/getReward"] = EventFunctions.GetReward(TeamRush.Instance),
    };

    /// <summary>Handles a request. Can be registered as a <see cref="LocalServer"/>.</summary>
    public async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken stop)
    {
        var text = request.Content is null ? "" : await request.Content.ReadAsStringAsync(stop);
        if (text.Length == 0) return new(); // an empty request only checks the connection
        // Only an unreadable envelope gives an HTTP error. Refusals by a function go out as a
        // normal encrypted response that contains the error code.
        if (ServerRequest.Read(text) is not { } serverRequest) return new(HttpStatusCode.BadRequest);
        return new() { Content = new StringContent(Crypto.EncryptWithAES(await Answer(serverRequest))) };
    }

    /// <summary>
    /// Used by the base class for all events whose repeated collection is answered with an error,
    /// although the message type belongs to the star rush.
    /// </summary>
    internal static byte[] PrizeMessage(int prize) => Message.Build(builder => StarRushProtocol.GetRewardResp.CreateGetRewardResp(builder, prize));

    private async Task<byte[]> Answer(ServerRequest request)
    {
        // Read once, so that both transactions below work with the same round, even if it ends in
        // the meantime.
        var now = clock();
        ErrorCode code;
        byte[]? data = null;
        try
        {
            if (!Functions.TryGetValue(request.Api, out var function)) throw new RefusedException(ErrorCode.NotExistFunction);
            // The await has to stay inside the try block, or exceptions from the transaction would
            // bypass the handlers below. The function runs before Write, so the event states in
            // the response include its changes.
            return await tree.RunTransaction(transaction =>
            {
                var call = MakeCall(transaction);
                return Write(call, ErrorCode.None, function(call));
            });
        }
        catch (RefusedException refused)
        {
            (code, data) = (refused.Code, refused.Response);
        }
        catch (ArgumentException)
        {
            code = ErrorCode.InappropriateParameter; // the request message is damaged
        }
        // The refused transaction has been rolled back, so the response needs a new one, and its
        // event states show the data without the failed changes. The new TeamCall also starts with
        // IncludesOtherPlayers off.
        return await tree.RunTransaction(transaction => Write(MakeCall(transaction), code, data));

        TeamCall MakeCall(TreeTransaction transaction) => new(transaction, request, now);
    }

    /// <summary>Creates the response. For known players it includes the state of the events.</summary>
    private static byte[] Write(TeamCall call, ErrorCode code, byte[]? data) => Message.Build(builder =>
    {
        // IsId comes first because Read throws for an empty or malformed id. That would refuse a
        // player who has no id yet, and after a refusal nothing here would catch it.
        var isKnown = TeamCall.IsId(call.UserId) && call.Read("user_list", call.UserId).Exists;
        var content = data is null ? default : EntryResp.CreateDataVector(builder, data);
        if (!isKnown) return EntryResp.CreateEntryResp(builder, code, content);
        // Null if the player isn't registered for a star rush; the field is then left out. Each
        // state is a finished message of its own, embedded as bytes.
        var table = StarRush.Instance.WriteTable(call);
        return EntryResp.CreateEntryResp(
            builder,
            code,
            content,
            EntryResp.CreateCurrStarRushStateVector(builder, StarRush.Instance.WriteState(call)),
            table is null ? default : EntryResp.CreateUserStarRushTableVector(builder, table),
            EntryResp.CreateTeamChestStateVector(builder, TeamChests.Instance.WriteState(call)),
            EntryResp.CreateTeamRushStateVector(builder, TeamRush.Instance.WriteState(call)));
    });
}
