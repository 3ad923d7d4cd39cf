namespace VelModule.TeamRef;

/// <summary>How the star rush stands for the player. Times are in milliseconds since 1970.</summary>
/// <param name="IsBreakTime">No rush runs.</param>
/// <param name="CurrRanking">The player's place, from 1; -1 if he has none.</param>
/// <param name="PrevRanking">His place before; -1 if nothing has moved him.</param>
public sealed record StarRushState(long CurrRushStartTime, long CurrRushEndTime, long CurrRushJoinEndTime, bool IsBreakTime, int CurrRanking, int PrevRanking)
{
    public StarRushState(StarRushProtocol.StarRushState state, int prevRanking)
        : this(state.CurrRushStartTime, state.CurrRushEndTime, state.CurrRushJoinEndTime, state.IsBreakTime, state.CurrRanking, prevRanking)
    {
    }
}
