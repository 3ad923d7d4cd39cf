namespace VelModule.TeamRef;

/// <summary>Data of a team in a season.</summary>
public sealed record TeamRushTeamInfo
{
    /// <summary>Ranking table in which the team competes. Empty before it has joined one.</summary>
    public string TableId { get; init; } = "";

    public int LevelTier { get; init; }
    public int MemberCountTier { get; init; }

    /// <summary>Members by user id.</summary>
    public IReadOnlyDictionary<string, Member> Members { get; init; } = new Dictionary<string, Member>();

    public bool HasData() => Members.Count > 0;

    public bool IsMemberRewardable(string memberId) => TableId.Length > 0 && Members.GetValueOrDefault(memberId) is { IsRewarded: false };

    public bool IsMemberExiled(string memberId) => TableId.Length > 0 && Members.GetValueOrDefault(memberId) is { IsExiled: true };

    /// <summary>Returns a copy with a new value from the database: a single field, or the whole record.</summary>
    public TeamRushTeamInfo Update(DataSnapshot snap) => snap.Key switch
    {
        "rush_table_id" => this with { TableId = snap.ToStr() ?? "" },
        "level_tier" => this with { LevelTier = snap.ToInt32() },
        "member_count_tier" => this with { MemberCountTier = snap.ToInt32() },
        "members" => this with { Members = snap.Children.Select(member => new Member(member)).ToDictionary(member => member.UserId) },
        _ => snap.Children.Aggregate(this, (info, child) => info.Update(child)),
    };

    public sealed record Member(string UserId, int StarCount, bool IsRewarded, bool IsExiled)
    {
        public Member(DataSnapshot snap)
            : this(snap.Key, snap.Child("star_count").ToInt32(), snap.Child("rewarded").ToBoolean(), snap.Child("is_exiled").ToBoolean())
        {
        }
    }
}
