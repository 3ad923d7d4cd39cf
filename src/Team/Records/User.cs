using VelModule.TeamRef.TeamProtocol;
using RewardType = VelModule.TeamRef.TeamProtocol.RewardType;

namespace VelModule.TeamRef;

/// <summary>Data of a player on the team server. An empty id means that there is no player.</summary>
public sealed record User
{
    /// <summary>In characters. Also the limit for team names.</summary>
    public const int MaxNameLength = 30;

    public string Name { get; init; } = "";
    public string UId { get; init; } = "";

    /// <summary>Empty without a team.</summary>
    public string TeamId { get; init; } = "";

    /// <summary>Team that the player has asked to join.</summary>
    public string PendingTeamId { get; init; } = "";

    public bool IsFirstJoinRewarded { get; init; }
    public int NameChangeCount { get; init; }

    /// <summary>Rewards that the player hasn't received yet, by reward id.</summary>
    public IReadOnlyDictionary<string, Reward> Rewards { get; init; } = new Dictionary<string, Reward>();

    /// <summary>Converts a player from the server's format.</summary>
    public static User Of(GetUserResp user) => new()
    {
        Name = user.Name ?? "",
        UId = user.UId ?? "",
        TeamId = user.TeamId ?? "",
        PendingTeamId = user.PendingTeamId ?? "",
        IsFirstJoinRewarded = user.IsFirstJoinRewarded,
        NameChangeCount = user.NameChangeCount,
        Rewards = Enumerable.Range(0, user.RewardsLength).Select(user.Rewards).OfType<TeamProtocol.Reward>()
            .DistinctBy(reward => reward.UId).ToDictionary(reward => reward.UId ?? "", reward => new Reward(reward)),
    };

    /// <summary>Returns a copy with a new value from the database: a single field, or the whole record.</summary>
    public User Update(DataSnapshot snap) => snap.Key switch
    {
        "name" => this with { Name = snap.ToStr() ?? "" },
        "uid" => this with { UId = snap.ToStr() ?? "" },
        "team_id" => this with { TeamId = snap.ToStr() ?? "" },
        "pending_team_id" => this with { PendingTeamId = snap.ToStr() ?? "" },
        "join_rewarded" => this with { IsFirstJoinRewarded = snap.ToBoolean() },
        "name_change_count" => this with { NameChangeCount = snap.ToInt32() },
        "rewards" => this with
        {
            Rewards = snap.Children.Select(child => (child.Key, Reward: new Reward(child)))
                .Where(child => child.Reward.RewardType != RewardType.None).ToDictionary(),
        },
        _ => snap.Children.Aggregate(this, (user, child) => user.Update(child)),
    };
}
