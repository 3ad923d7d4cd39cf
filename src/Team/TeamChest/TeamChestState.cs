namespace VelModule.TeamRef;

/// <summary>Which chest the teams fill now. Times are in milliseconds since 1970.</summary>
/// <param name="LastGetTeamId">The team with which the player has opened his last one.</param>
/// <param name="LastGetChestUId">The chest that he has taken last.</param>
/// <param name="CurrChestUId">Empty if there is none.</param>
public sealed record TeamChestState(
    string LastGetTeamId, string LastGetChestUId, string CurrChestUId, long ChestStartTime, long ChestEndTime, long NextChestStartTime)
{
    public static readonly TeamChestState Nothing = new("", "", "", 0, 0, 0);

    public TeamChestState(TeamChestProtocol.TeamChestState state)
        : this(
            state.LastGetTeamId ?? "", state.LastGetChestUId ?? "", state.CurrChestUId ?? "",
            state.ChestStartTime, state.ChestEndTime, state.NextChestStartTime)
    {
    }

    public bool HasData => !string.IsNullOrWhiteSpace(CurrChestUId);
}
