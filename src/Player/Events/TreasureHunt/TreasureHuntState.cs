namespace Coppermere.Player;

public enum TreasureHuntState
{
    NONE = 0,

    /// <summary>A chest stands on the road.</summary>
    REQUIRE_CHEST = 1,

    /// <summary>The player has the chest, and looks for its key.</summary>
    REQUIRE_CHEST_KEY = 2,

    /// <summary>He was too slow. Another key lies further on.</summary>
    FAILED_CHEST_KEY = 3,

    /// <summary>The chest is open. With that the hunt is over.</summary>
    SUCCESS_CHEST_KEY = 4,
}

/// <summary>What a won level has changed.</summary>
public sealed record TreasureHuntInfo(TreasureHuntState Previous, TreasureHuntState Current)
{
    /// <summary>Out of the chest. They are the player's already.</summary>
    public IReadOnlyList<RewardInfo> Rewards { get; init; } = [];
}
