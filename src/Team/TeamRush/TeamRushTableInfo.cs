namespace VelModule.TeamRef;

/// <summary>Ranking table of teams that compete with each other in a season.</summary>
/// <param name="Teams">Sorted by stars. With equal stars, the team that reached them first is ahead.</param>
public sealed record TeamRushTableInfo(IReadOnlyList<TeamRushTableInfo.Team> Teams)
{
    public bool HasData() => Teams.Count > 0;

    /// <summary>Returns the rank from 0, or -1 for an unknown team.</summary>
    public int GetRankIndex(string teamId) => Teams.Select(team => team.TeamId).ToList().IndexOf(teamId);

    /// <summary>Returns a copy with a new value from the database: a single field, or the whole record.</summary>
    public TeamRushTableInfo Update(DataSnapshot snap) => snap.Key == "teams"
        ? new([.. snap.Children.Select(team => new Team(team)).OrderByDescending(team => team.StarCount).ThenBy(team => team.UpdateTime)])
        : snap.Children.Aggregate(this, (info, child) => info.Update(child));

    /// <param name="UpdateTime">When the team earned its last star, as Unix time in milliseconds.</param>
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
