namespace VelModule.TeamRef;

/// <summary>Which season of the team rush it is. Times are in milliseconds since 1970.</summary>
/// <param name="RushSeasonUId">Empty if there is none.</param>
/// <param name="IsExiled">The player has left his team during the season, and takes no part in it any more.</param>
public sealed record TeamRushState(string RushSeasonUId, long RushStartTime, long RushEndTime, long RushJoinEndTime, long NextRushStartTime, bool IsExiled)
{
    public static readonly TeamRushState Nothing = new("", 0, 0, 0, 0, false);

    public TeamRushState(TeamRushProtocol.TeamRushState state)
        : this(state.RushSeasonUId ?? "", state.RushStartTime, state.RushEndTime, state.RushJoinEndTime, state.NextRushStartTime, state.IsExiled)
    {
    }

    public bool HasData => !string.IsNullOrWhiteSpace(RushSeasonUId);
}
