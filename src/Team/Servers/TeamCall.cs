using System.Text.Json.Nodes;
using Google.FlatBuffers;
using Tarnwick;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>Context of one request: the calling player, and a transaction on the database.</summary>
/// <param name="now">Current time of the server.</param>
internal sealed class TeamCall(TreeTransaction tree, ServerRequest request, DateTime now)
{
    private const int MaxIdLength = 200; // for ids that clients send; the server's own ids have up to 90 characters

    public string UserId => request.UserId;

    public ByteBuffer Data => new(request.Data);

    public DateTime Time => now;

    /// <summary>The response includes the other players in the star rush's ranking table.</summary>
    public bool IncludesOtherPlayers { get; set; }

    /// <summary>Unix time in milliseconds.</summary>
    public long Now => TeamDBController.DateTimeToFirebaseTimestamp(now);

    /// <summary>Returns the calling player. Refuses the request if it names another player.</summary>
    public User Me(string? userId)
    {
        Require(userId == UserId, ErrorCode.NoAuthority);
        return UserOf(UserId);
    }

    public User UserOf(string? id)
    {
        var user = Read("user_list", id);
        Require(user.Exists, ErrorCode.NotExistUserID);
        return new User().Update(user);
    }

    public Team TeamOf(string? id)
    {
        var team = Read("team_list", id);
        Require(team.Exists, ErrorCode.NotExistTeamID);
        return new Team().Update(team);
    }

    /// <summary>Returns a team, and requires that the player is a member.</summary>
    public Team MyTeam(string? id)
    {
        var team = TeamOf(id);
        Require(team.Members.ContainsKey(UserId), ErrorCode.UserNotJoinTeam);
        return team;
    }

    /// <summary>Returns a team, and requires that the player is its leader.</summary>
    public Team LedTeam(string? id)
    {
        var team = MyTeam(id);
        Require(team.Members[UserId].IsLeader, ErrorCode.NoAuthority);
        return team;
    }

    public DataSnapshot Read(params ReadOnlySpan<string?> names) => new(names[^1] ?? "", tree.Read(PathOf(names)));

    /// <param name="value">Null removes the value.</param>
    /// <param name="names">Path of the value.</param>
    public void Write(JsonNode? value, params ReadOnlySpan<string?> names) => tree.Write(PathOf(names), value);

    public static void Require(bool condition, ErrorCode error)
    {
        if (!condition) throw new RefusedException(error);
    }

    /// <summary>Checks an id that comes from a client, so that it can't address other parts of the database.</summary>
    public static bool IsId(string? text) => !string.IsNullOrWhiteSpace(text) && text.Length <= MaxIdLength && !text.Contains('/') && text[0] != '.';

    /// <summary>Checks a name that other players will see: not blank, and not too long.</summary>
    public static bool IsName(string? text) => !string.IsNullOrWhiteSpace(text) && text.Length <= User.MaxNameLength;

    public string PathOf(params ReadOnlySpan<string?> names)
    {
        foreach (var name in names) Require(IsId(name), ErrorCode.InappropriateParameter);
        return request.Root + string.Join('/', names);
    }
}
