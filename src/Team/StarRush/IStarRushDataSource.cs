namespace VelModule.TeamRef;

/// <summary>Data that the star rush needs from the game.</summary>
public interface IStarRushDataSource
{
    /// <summary>Returns the prize with this index. Null if there is none.</summary>
    RewardInfo? GetRewardInfo(int index);
}
