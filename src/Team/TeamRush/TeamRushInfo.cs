namespace VelModule.TeamRef;

/// <summary>Data of the player's team in a season, and the ranking table in which it competes.</summary>
public sealed record TeamRushInfo(TeamRushTeamInfo TeamInfo, TeamRushTableInfo TableInfo)
{
    public static readonly TeamRushInfo Empty = new(new(), new([]));
}
