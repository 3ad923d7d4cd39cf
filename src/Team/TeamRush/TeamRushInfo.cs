namespace VelModule.TeamRef;

/// <summary>What the database tells of the player's team in a season.</summary>
public sealed record TeamRushInfo(TeamRushTeamInfo TeamInfo, TeamRushTableInfo TableInfo)
{
    public static readonly TeamRushInfo Nothing = new(new(), new([]));
}
