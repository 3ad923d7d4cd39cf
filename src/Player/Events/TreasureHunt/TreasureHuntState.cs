namespace Coppermere.Player;

public enum TreasureHuntState
{
    NONE = 0,

    /// <summary>A chest is waiting on the map.</summary>
    REQUIRE_CHEST = 1,

    /// <summary>The player has the chest and needs its key.</summary>
    REQUIRE_CHEST_KEY = 2,

    /// <summary>The time ran out before the player reached the level with the key. There will be another key at a later level.</summary>
    FAILED_CHEST_KEY = 3,

    /// <summary>The player has opened the chest, which ends the hunt.</summary>
    SUCCESS_CHEST_KEY = 4,
}

/// <summary>A change in the treasure hunt that was caused by winning a level.</summary>
public sealed record TreasureHuntInfo(TreasureHuntState Previous, TreasureHuntState Current)
{
    /// <summary>Contents of the opened chest. The player already has them.</summary>
    public IReadOnlyList<RewardInfo> Rewards { get; init; } = [];
}
