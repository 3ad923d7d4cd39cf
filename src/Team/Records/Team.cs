namespace VelModule.TeamRef;

/// <summary>Data of a team. An empty id means that there is no team.</summary>
public sealed record Team
{
    public string UId { get; init; } = "";
    public string Name { get; init; } = "";
    public int BadgeIndex { get; init; }
    public string Description { get; init; } = "";

    /// <summary>Minimum level for joining.</summary>
    public int MinLevel { get; init; }

    /// <summary>Players can only join if the leader accepts them.</summary>
    public bool IsClosed { get; init; }

    public int MaxMemberCount { get; init; }
    public int CurrentMemberCount { get; init; }

    /// <summary>Unix time in milliseconds at which the weekly counts of given lives restart.</summary>
    public long HeartCountResetTime { get; init; }

    public string ChatId { get; init; } = "";

    /// <summary>Members by user id.</summary>
    public IReadOnlyDictionary<string, TeamMember> Members { get; init; } = new Dictionary<string, TeamMember>();

    /// <summary>Converts a team from the server's format.</summary>
    public static Team Of(TeamProtocol.Team team) => new()
    {
        UId = team.UId ?? "",
        Name = team.Name ?? "",
        BadgeIndex = team.BadgeIndex,
        Description = team.Description ?? "",
        MinLevel = team.MinLevel,
        IsClosed = team.IsClosed,
        MaxMemberCount = team.MaxMemberCount,
        CurrentMemberCount = team.CurrMemberCount,
        ChatId = team.ChatId ?? "",
        Members = ByUserId(
            Enumerable.Range(0, team.MembersLength).Select(team.Members).OfType<TeamProtocol.TeamMember>().Select(member => new TeamMember(member))),
    };

    /// <summary>Returns a copy with a new value from the database: a single field, or the whole record.</summary>
    public Team Update(DataSnapshot snap) => snap.Key switch
    {
        "uid" => this with { UId = snap.ToStr() ?? "" },
        "name" => this with { Name = snap.ToStr() ?? "" },
        "desc" => this with { Description = snap.ToStr() ?? "" },
        "badge" => this with { BadgeIndex = snap.ToInt32() },
        "min_level" => this with { MinLevel = snap.ToInt32() },
        "closed" => this with { IsClosed = snap.ToBoolean() },
        "max_member_count" => this with { MaxMemberCount = snap.ToInt32() },
        "curr_member_count" => this with { CurrentMemberCount = snap.ToInt32() },
        "heart_count_reset_time" => this with { HeartCountResetTime = snap.ToInt64() },
        "chat_id" => this with { ChatId = snap.ToStr() ?? "" },
        "members" => this with { Members = ByUserId(snap.Children.Select(member => new TeamMember(member))) },
        _ => snap.Children.Aggregate(this, (team, child) => team.Update(child)),
    };

    /// <summary>Returns a copy with the leader's changes. Keys are the names of fields in the database.</summary>
    public Team Update(IReadOnlyDictionary<string, object> datas) => datas.Aggregate(this, (team, data) => data.Key switch
    {
        "desc" => team with { Description = data.Value as string ?? "" },
        "badge" => team with { BadgeIndex = (int)data.Value },
        "min_level" => team with { MinLevel = (int)data.Value },
        "closed" => team with { IsClosed = (bool)data.Value },
        _ => team,
    });

    /// <summary>Returns the members by their ids. Ignores duplicate ids.</summary>
    private static Dictionary<string, TeamMember> ByUserId(IEnumerable<TeamMember> members) =>
        members.DistinctBy(member => member.UserId).ToDictionary(member => member.UserId);
}
