using System.Text.Json.Nodes;
using Google.FlatBuffers;
using Tarnwick;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>What somebody asks the server, together with the database, in which nobody else is as long as it answers.</summary>
/// <param name="tree">The database.</param>
/// <param name="question">What he asks.</param>
/// <param name="now">By the server's clock.</param>
internal sealed class TeamCall(TreeVisit tree, Question question, DateTime now)
{
    private const int LongestId = 200; // letters; the server's own have up to 90

    public string UserId => question.UserId;

    public ByteBuffer Data => new(question.Data);

    public DateTime Time => now;

    /// <summary>The answer tells also how others stand in the player's table.</summary>
    public bool IsAboutOthers { get; set; }

    /// <summary>In milliseconds since 1970.</summary>
    public long Now => TeamDBController.DateTimeToFirebaseTimestamp(now);

    /// <summary>Who asks must be who is named in the question.</summary>
    public User Me(string? named)
    {
        Require(named == UserId, ErrorCode.NoAuthority);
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

    /// <summary>One to which the player belongs.</summary>
    public Team MyTeam(string? id)
    {
        var team = TeamOf(id);
        Require(team.Members.ContainsKey(UserId), ErrorCode.UserNotJoinTeam);
        return team;
    }

    /// <summary>One that the player leads.</summary>
    public Team LedTeam(string? id)
    {
        var team = MyTeam(id);
        Require(team.Members[UserId].IsLeader, ErrorCode.NoAuthority);
        return team;
    }

    public DataSnapshot Read(params ReadOnlySpan<string?> names) => new(names[^1] ?? "", tree.Read(PathOf(names)));

    /// <param name="value">Null takes away what is there.</param>
    /// <param name="names">The names that lead to it.</param>
    public void Write(JsonNode? value, params ReadOnlySpan<string?> names) => tree.Write(PathOf(names), value);

    public static void Require(bool condition, ErrorCode otherwise)
    {
        if (!condition) throw new RefusedException(otherwise);
    }

    /// <summary>Ids come from players. They lead nowhere but where they should.</summary>
    public static bool IsId(string? text) => !string.IsNullOrWhiteSpace(text) && text.Length <= LongestId && !text.Contains('/') && text[0] != '.';

    /// <summary>What others read: it tells something, and is no longer than their screens.</summary>
    public static bool IsName(string? text) => !string.IsNullOrWhiteSpace(text) && text.Length <= User.LongestName;

    public string PathOf(params ReadOnlySpan<string?> names)
    {
        foreach (var name in names) Require(IsId(name), ErrorCode.InappropriateParameter);
        return question.Root + string.Join('/', names);
    }
}
