namespace Coppermere.Player;

public enum RewardType
{
    /// <summary>So many things.</summary>
    COUNT = 0,

    /// <summary>So many minutes without paying for the thing.</summary>
    TIME = 1,
}
