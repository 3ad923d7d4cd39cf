using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>All that players are given, side by side, so that it can be balanced. What they begin with stands in the wallet's catalogue.</summary>
public static class RewardTables
{
    /// <summary>The chest at the end of an episode holds one of each of these three.</summary>
    public static readonly RewardProbTable EpisodeCoins = new(Coins(5, 24), Coins(7, 22), Coins(9, 20), Coins(12, 18), Coins(14, 16));

    public static readonly RewardProbTable EpisodeReadyBoosters = new(One(Items.Line, 16), One(Items.Bomb, 15), One(Items.Rainbow, 15));

    public static readonly RewardProbTable EpisodePlayBoosters = new(
        One(Items.Hammer, 15), One(Items.HoneyBrush, 12), One(Items.HoneyStick, 12), One(Items.Switcher, 15));

    /// <summary>Seven days, as many as have room in the popup. Their cards show no count: one thing each. The coins are for players who need them.</summary>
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

    /// <summary>With one of these a level starts whose player has lost it again and again, and has watched a film.</summary>
    public static readonly RewardProbTable FreeBoosters = new(One(Items.Line, 30), One(Items.Bomb, 50), One(Items.Rainbow, 20));

    /// <summary>One for each film of a day.</summary>
    public static readonly IReadOnlyList<RewardInfo> Films = [RewardInfo.Line(1), RewardInfo.Bomb(1), RewardInfo.Rainbow(1)];

    /// <summary>Each film brings this.</summary>
    public static readonly RewardInfo FilmCoins = RewardInfo.Coin(8);

    /// <summary>Players who have found their way into the game get this.</summary>
    public static readonly IReadOnlyList<RewardInfo> FreeGift = [Minutes(Items.Heart, 30), RewardInfo.Coin(200)];

    /// <summary>Players whose progress comes from the oldest versions get this.</summary>
    public static readonly IReadOnlyList<RewardInfo> Renewal =
        [RewardInfo.Hammer(1), RewardInfo.HoneyBrush(1), RewardInfo.HoneyStick(1), RewardInfo.Switcher(1)];

    /// <summary>Players who were away for days get this.</summary>
    public static readonly IReadOnlyList<RewardInfo> WelcomeBack = [RewardInfo.Hammer(3), RewardInfo.Coin(35)];

    /// <summary>Its prizes, clockwise from the top.</summary>
    public static readonly RewardProbTable Wheel = new(
        One(Items.Line, 15), One(Items.Bomb, 13), One(Items.Rainbow, 15), One(Items.Hammer, 15),
        One(Items.HoneyBrush, 10), One(Items.HoneyStick, 10), One(Items.Switcher, 12), Coins(50, 10));

    /// <summary>The same wheel for players who have coins.</summary>
    public static readonly RewardProbTable WheelOfRich = new(
        One(Items.Line, 15), One(Items.Bomb, 13), One(Items.Rainbow, 15), One(Items.Hammer, 19),
        One(Items.HoneyBrush, 10), One(Items.HoneyStick, 10), One(Items.Switcher, 12), Coins(50, 1));

    /// <summary>Who has collected all that an event asks for gets one of these.</summary>
    public static readonly RewardInfo EventCoins = RewardInfo.Coin(30);

    /// <summary>One of them comes with the coins of a fruits' day.</summary>
    public static readonly RewardProbTable FruitsDayBooster = new(One(Items.Line, 1), One(Items.Bomb, 1), One(Items.Rainbow, 1));

    /// <summary>Along the pass.</summary>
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

    /// <summary>A treasure chest holds one of these pairs.</summary>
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

    /// <summary>What each shelf of holiday bundles brings on top.</summary>
    public static readonly IReadOnlyList<RewardInfo>[] HolidayBonus =
    [
        [RewardInfo.Line(5), RewardInfo.Bomb(5), RewardInfo.Rainbow(5)],
        [RewardInfo.Line(8), RewardInfo.Bomb(8), RewardInfo.Rainbow(8)],
    ];

    /// <summary>The prizes for the first places of a competition.</summary>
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

/// <summary>What one day brings.</summary>
/// <param name="Reward1">Always.</param>
/// <param name="Reward2">Coins, for players who need them.</param>
public sealed record DailyReward(RewardInfo Reward1, RewardInfo Reward2);

/// <summary>What lies at a level of the pass.</summary>
/// <param name="Free">Everybody gets it.</param>
/// <param name="Premium">Only who has bought the pass gets it.</param>
public sealed record PassLevel(RewardInfo Free, params IReadOnlyList<RewardInfo> Premium);
