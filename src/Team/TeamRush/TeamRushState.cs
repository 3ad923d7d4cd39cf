namespace VelModule.TeamRef;

/// <summary>Current season of the team rush. Times are Unix times in milliseconds.</summary>
/// <param name="RushSeasonUId">Empty if there is none.</param>
/// <param name="IsExiled">The player has left a team during the season and is excluded from the rest of it.</param>
public sealed record TeamRushState(string RushSeasonUId, long RushStartTime, long RushEndTime, long RushJoinEndTime, long NextRushStartTime, bool IsExiled)
{
    public static readonly TeamRushState Empty = new("", 0, 0, 0, 0, false);

    public TeamRushState(TeamRushProtocol.TeamRushState state)
        : this(state.RushSeasonUId ?? "", state.RushStartTime, state.RushEndTime, state.RushJoinEndTime, state.NextRushStartTime, state.IsExiled)
    {
    }

    public bool HasData => !string.IsNullOrWhiteSpace(RushSeasonUId);
}
