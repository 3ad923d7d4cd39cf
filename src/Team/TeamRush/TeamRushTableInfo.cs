namespace VelModule.TeamRef;

/// <summary>The teams that compete with each other in a season.</summary>
/// <param name="Teams">The best first. Of two with as many stars, the one that had them earlier.</param>
public sealed record TeamRushTableInfo(IReadOnlyList<TeamRushTableInfo.Team> Teams)
{
    public bool HasData() => Teams.Count > 0;

    /// <summary>From 0; -1 for one that isn't there.</summary>
    public int GetRankIndex(string teamId) => Teams.Select(team => team.TeamId).ToList().IndexOf(teamId);

    /// <summary>What a value of the database says of it: one of its own, or all of them.</summary>
    public TeamRushTableInfo Update(DataSnapshot snap) => snap.Key == "teams"
        ? new([.. snap.Children.Select(team => new Team(team)).OrderByDescending(team => team.StarCount).ThenBy(team => team.UpdateTime)])
        : snap.Children.Aggregate(this, (info, child) => info.Update(child));

    /// <param name="UpdateTime">The time of its last star, in milliseconds since 1970.</param>
    public sealed record Team(string TeamId, string Name, int IconIndex, int JoinIndex, int StarCount, long UpdateTime)
    {
        public Team(DataSnapshot snap)
            : this(
                snap.Key, snap.Child("name").ToStr() ?? "", snap.Child("badge").ToInt32(), snap.Child("join_index").ToInt32(),
                snap.Child("star_count").ToInt32(), snap.Child("utime").ToInt64())
        {
        }
    }
}
