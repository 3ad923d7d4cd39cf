namespace VelModule.TeamRef;

/// <summary>The current chest, and the last one that the player opened. Times are Unix times in milliseconds.</summary>
/// <param name="LastGetTeamId">Team with which the player opened the last chest.</param>
/// <param name="LastGetChestUId">The last chest that the player opened.</param>
/// <param name="CurrChestUId">Empty if there is none.</param>
public sealed record TeamChestState(
    string LastGetTeamId, string LastGetChestUId, string CurrChestUId, long ChestStartTime, long ChestEndTime, long NextChestStartTime)
{
    public static readonly TeamChestState Empty = new("", "", "", 0, 0, 0);

    public TeamChestState(TeamChestProtocol.TeamChestState state)
        : this(
            state.LastGetTeamId ?? "", state.LastGetChestUId ?? "", state.CurrChestUId ?? "",
            state.ChestStartTime, state.ChestEndTime, state.NextChestStartTime)
    {
    }

    public bool HasData => !string.IsNullOrWhiteSpace(CurrChestUId);
}
