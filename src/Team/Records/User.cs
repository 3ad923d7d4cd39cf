using VelModule.TeamRef.TeamProtocol;
using RewardType = VelModule.TeamRef.TeamProtocol.RewardType;

namespace VelModule.TeamRef;

/// <summary>What the servers of teams know of a player; nothing as long as his id is empty.</summary>
public sealed record User
{
    /// <summary>In letters. Teams have no longer ones either.</summary>
    public const int LongestName = 30;

    public string Name { get; init; } = "";
    public string UId { get; init; } = "";

    /// <summary>Empty without a team.</summary>
    public string TeamId { get; init; } = "";

    /// <summary>The team that he has asked to join.</summary>
    public string PendingTeamId { get; init; } = "";

    public bool IsFirstJoinRewarded { get; init; }
    public int NameChangeCount { get; init; }

    /// <summary>All that he was given, by their own ids.</summary>
    public IReadOnlyDictionary<string, Reward> Rewards { get; init; } = new Dictionary<string, Reward>();

    /// <summary>As the server describes him.</summary>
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

    /// <summary>What a value of the database says of him: one of his own, or all of them.</summary>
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
