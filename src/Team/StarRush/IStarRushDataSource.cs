namespace VelModule.TeamRef;

/// <summary>Provides the star rush with the game's data.</summary>
public interface IStarRushDataSource
{
    /// <summary>Returns the prize with this index, or null.</summary>
    RewardInfo? GetRewardInfo(int index);
}
