namespace VelModule.TeamRef;

/// <summary>What the star rush has to know of the game that it belongs to.</summary>
public interface IStarRushDataSource
{
    /// <summary>What a prize is, by its number. Null where there is none.</summary>
    RewardInfo? GetRewardInfo(int index);
}
