using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>
/// Most rewards of the game, side by side for balancing. Rewards of seasons and teams, golden tickets and free packs of new boosters are defined
/// where they are given. <see cref="InventoryConfig"/> has what new players start with.
/// </summary>
public static class RewardTables
{
    /// <summary>The chest at the end of an episode contains one reward from this table, and one from each of the next two.</summary>
    public static readonly RewardProbTable EpisodeCoins = new(Coins(5, 24), Coins(7, 22), Coins(9, 20), Coins(12, 18), Coins(14, 16));

    public static readonly RewardProbTable EpisodeReadyBoosters = new(One(Items.Line, 16), One(Items.Bomb, 15), One(Items.Rainbow, 15));

    public static readonly RewardProbTable EpisodePlayBoosters = new(
        One(Items.Hammer, 15), One(Items.HoneyBrush, 12), One(Items.HoneyStick, 12), One(Items.Switcher, 15));

    /// <summary>Daily rewards for one week, because the popup has no room for more. Its cards show no numbers, so each reward is a single item.</summary>
    public static readonly IReadOnlyList<DailyReward> Days =
    [
        new(RewardInfo.Line(1), RewardInfo.Coin(10)),
        new(RewardInfo.Hammer(1), RewardInfo.Coin(15)),
        new(RewardInfo.Bomb(1), RewardInfo.Coin(20)),
        new(RewardInfo.HoneyBrush(1), RewardInfo.Coin(30)),
        new(RewardInfo.Rainbow(1), RewardInfo.Coin(35)),
        new(RewardInfo.HoneyStick(1), RewardInfo.Coin(40)),
        new(RewardInfo.Switcher(1), RewardInfo.Coin(50)),
    ];

    /// <summary>For players who have lost a level several times and have watched a video.</summary>
    public static readonly RewardProbTable FreeBoosters = new(One(Items.Line, 30), One(Items.Bomb, 50), One(Items.Rainbow, 20));

    /// <summary>One reward for each video of a day.</summary>
    public static readonly IReadOnlyList<RewardInfo> Videos = [RewardInfo.Line(1), RewardInfo.Bomb(1), RewardInfo.Rainbow(1)];

    /// <summary>Coins that each video gives in addition to its other reward.</summary>
    public static readonly RewardInfo VideoCoins = RewardInfo.Coin(8);

    /// <summary>For players who have won the first levels.</summary>
    public static readonly IReadOnlyList<RewardInfo> FreeGift = [Minutes(Items.Heart, 30), RewardInfo.Coin(200)];

    /// <summary>For players whose progress comes from the oldest versions.</summary>
    public static readonly IReadOnlyList<RewardInfo> Renewal =
        [RewardInfo.Hammer(1), RewardInfo.HoneyBrush(1), RewardInfo.HoneyStick(1), RewardInfo.Switcher(1)];

    /// <summary>For players who return after some days.</summary>
    public static readonly IReadOnlyList<RewardInfo> WelcomeBack = [RewardInfo.Hammer(3), RewardInfo.Coin(35)];

    /// <summary>Prizes of the daily wheel, clockwise from the top.</summary>
    public static readonly RewardProbTable Wheel = new(
        One(Items.Line, 15), One(Items.Bomb, 13), One(Items.Rainbow, 15), One(Items.Hammer, 15),
        One(Items.HoneyBrush, 10), One(Items.HoneyStick, 10), One(Items.Switcher, 12), Coins(50, 10));

    /// <summary>The daily wheel for players who have many coins.</summary>
    public static readonly RewardProbTable WheelForRichPlayers = new(
        One(Items.Line, 15), One(Items.Bomb, 13), One(Items.Rainbow, 15), One(Items.Hammer, 19),
        One(Items.HoneyBrush, 10), One(Items.HoneyStick, 10), One(Items.Switcher, 12), Coins(50, 1));

    /// <summary>Reward for collecting everything that an event asks for.</summary>
    public static readonly RewardInfo EventCoins = RewardInfo.Coin(30);

    /// <summary>The fruit day event adds one of these boosters to the coins.</summary>
    public static readonly RewardProbTable FruitsDayBooster = new(One(Items.Line, 1), One(Items.Bomb, 1), One(Items.Rainbow, 1));

    public static readonly IReadOnlyList<PassLevel> Pass =
    [
        new(RewardInfo.Coin(10), RewardInfo.Coin(70)),
        new(RewardInfo.Coin(10), RewardInfo.Hammer(1)),
        new(RewardInfo.Hammer(1), RewardInfo.Coin(70)),
        new(RewardInfo.Coin(10), RewardInfo.HoneyBrush(1)),
        new(RewardInfo.Coin(10), RewardInfo.HoneyStick(1)),
        new(RewardInfo.Coin(20), RewardInfo.Coin(100)),
        new(RewardInfo.Line(1), RewardInfo.Switcher(1)),
        new(RewardInfo.Coin(20), RewardInfo.Line(1)),
        new(RewardInfo.Rainbow(1), RewardInfo.Bomb(2)),
        new(RewardInfo.Coin(20), RewardInfo.Coin(100), RewardInfo.Rainbow(1)),
        new(RewardInfo.Switcher(1), RewardInfo.Hammer(1), RewardInfo.Line(1)),
        new(RewardInfo.Coin(20), RewardInfo.HoneyBrush(1), RewardInfo.HoneyStick(1)),
        new(RewardInfo.Bomb(1), RewardInfo.Switcher(1), RewardInfo.Line(1)),
        new(RewardInfo.Coin(20), RewardInfo.Coin(100), RewardInfo.Bomb(1)),
        new(RewardInfo.HoneyBrush(1), RewardInfo.Coin(100), RewardInfo.Rainbow(1)),
        new(RewardInfo.Coin(30), RewardInfo.Coin(150)),
        new(RewardInfo.HoneyStick(1), RewardInfo.Coin(100), RewardInfo.Line(2)),
        new(RewardInfo.Coin(40), RewardInfo.Coin(100), RewardInfo.Bomb(2)),
        new(RewardInfo.Coin(50), RewardInfo.Coin(100), RewardInfo.Rainbow(2)),
        new(RewardInfo.Coin(70), RewardInfo.Coin(210)),
    ];

    /// <summary>Pairs of rewards. A treasure chest contains one pair.</summary>
    public static readonly IReadOnlyList<RewardInfo>[] TreasureHunt =
    [
        [Minutes(Items.Heart, 30), RewardInfo.Hammer(1)],
        [Minutes(Items.Heart, 30), RewardInfo.Switcher(1)],
        [Minutes(Items.Heart, 30), RewardInfo.Coin(20)],
        [Minutes(Items.Line, 15), RewardInfo.Coin(20)],
        [Minutes(Items.Rainbow, 15), RewardInfo.Coin(20)],
        [Minutes(Items.Bomb, 15), RewardInfo.Coin(20)],
        [RewardInfo.Hammer(1), RewardInfo.Coin(30)],
        [RewardInfo.Switcher(1), RewardInfo.Coin(30)],
    ];

    /// <summary>Bonus for getting all holiday bundles of a shelf: one entry for each shelf, in the order in which the shelves open.</summary>
    public static readonly IReadOnlyList<RewardInfo>[] HolidayBonus =
    [
        [RewardInfo.Line(5), RewardInfo.Bomb(5), RewardInfo.Rainbow(5)],
        [RewardInfo.Line(8), RewardInfo.Bomb(8), RewardInfo.Rainbow(8)],
    ];

    /// <summary>Prizes for the first places in a competition.</summary>
    public static readonly IReadOnlyList<RewardInfo>[] Ranking =
    [
        [RewardInfo.Coin(200), Spins(2), RewardInfo.Switcher(2)],
        [RewardInfo.Coin(150), Spins(1), RewardInfo.Switcher(1)],
        [RewardInfo.Coin(50), Spins(1)],
    ];

    private static RewardInfo Spins(int count) => new(RewardType.COUNT, Items.Spin, count);

    private static RewardInfo Minutes(string itemId, int count) => new(RewardType.TIME, itemId, count);

    private static RewardAndProbInfo Coins(int count, int weight) => new(RewardType.COUNT, Items.Coin, count, weight);

    private static RewardAndProbInfo One(string itemId, int weight) => new(RewardType.COUNT, itemId, 1, weight);
}

/// <param name="Reward1">For all players.</param>
/// <param name="Reward2">Coins, only for players who have few.</param>
public sealed record DailyReward(RewardInfo Reward1, RewardInfo Reward2);

/// <param name="Free">For all players.</param>
/// <param name="Premium">Only for players who have bought the pass.</param>
public sealed record PassLevel(RewardInfo Free, params IReadOnlyList<RewardInfo> Premium);
