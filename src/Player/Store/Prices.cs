namespace VovUzorudid.Store;

/// <summary>What things cost in coins.</summary>
public static class Prices
{
    /// <summary>Each one that is missing.</summary>
    public const int Heart = 9;

    public const int HourOfHearts = 380;

    /// <summary>Boosters are sold by threes.</summary>
    public const int BoostersInPack = 3;

    /// <summary>Turns of the daily wheel are sold by threes as well.</summary>
    public const int Spins = 100;

    public const int SpinsInPack = 3;

    /// <summary>A single one, in coins of the season.</summary>
    public const int SeasonSpin = 20;

    /// <summary>A player's very first one is a present.</summary>
    public static readonly ContinueInfo FirstContinue = new(0);

    /// <summary>In the order in which one level offers them. The last one stays.</summary>
    public static readonly IReadOnlyList<ContinueInfo> Continues =
    [
        new(70),
        new(140, RewardInfo.Line(1)),
        new(210, RewardInfo.Line(1), RewardInfo.Bomb(1)),
        new(280, RewardInfo.Line(1), RewardInfo.Bomb(1), RewardInfo.Rainbow(1)),
        new(350, RewardInfo.Line(2), RewardInfo.Bomb(2), RewardInfo.Rainbow(2)),
    ];

    private static readonly Dictionary<BoosterType, int> BoosterPacks = new()
    {
        [BoosterType.LINE] = 50,
        [BoosterType.BOMB] = 70,
        [BoosterType.RAINBOW] = 90,
        [BoosterType.HAMMER] = 100,
        [BoosterType.SWITCH] = 100,
        [BoosterType.HORIZONTAL] = 180,
        [BoosterType.VERTICAL] = 180,
        [BoosterType.RAINBOW_PLAY] = 200,
    };

    public static int OfPack(BoosterType booster) => BoosterPacks[booster];
}

/// <summary>A way to play on after the last move.</summary>
/// <param name="Cost">In coins.</param>
/// <param name="StartBoosters">Are put on the board.</param>
public sealed record ContinueInfo(int Cost, params IReadOnlyList<RewardInfo> StartBoosters)
{
    public const int AddMove = 5;
}
