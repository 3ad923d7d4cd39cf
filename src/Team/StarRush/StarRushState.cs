namespace VelModule.TeamRef;

/// <summary>The player's state in the star rush. Times are Unix times in milliseconds.</summary>
/// <param name="IsBreakTime">No round is running.</param>
/// <param name="CurrRanking">The player's rank, from 1. -1 without a rank.</param>
/// <param name="PrevRanking">Rank before the last response. -1 if that response brought no new stars, 0 if it was the first and had no table.</param>
public sealed record StarRushState(long CurrRushStartTime, long CurrRushEndTime, long CurrRushJoinEndTime, bool IsBreakTime, int CurrRanking, int PrevRanking)
{
    public StarRushState(StarRushProtocol.StarRushState state, int prevRanking)
        : this(state.CurrRushStartTime, state.CurrRushEndTime, state.CurrRushJoinEndTime, state.IsBreakTime, state.CurrRanking, prevRanking)
    {
    }
}
