namespace Coppermere.Player;

public enum RewardType
{
    /// <summary>Number of items.</summary>
    COUNT = 0,

    /// <summary>Number of minutes in which the item is free.</summary>
    TIME = 1,
}
