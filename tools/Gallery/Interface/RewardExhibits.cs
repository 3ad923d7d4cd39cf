/*
 * Shows rewards on their way to a counter, in two exhibits. The first gives real rewards through
 * RewardManager and lets CurrencyOverlay animate one item for each. The second leaves the player's
 * state out: it takes coins from a pool and writes the reported progress into a plain label. Both
 * register what they need with the current world before anything is created.
 */
using Coppermere.Player;
using Coppermere.Stage;
using Custom;
using VelModule.TWPool;

namespace Coppermere.Gallery.Interface;

/// <summary>The bars that count the player's possessions, and the rewards that fly into them.</summary>
internal static class RewardExhibits
{
    /// <summary>
    /// The heart appears twice, once as an amount of time and once as a count, so both reward types
    /// are covered.
    /// </summary>
    private static readonly RewardInfo[] Rewards =
        [RewardInfo.Hammer(2), RewardInfo.Coin(120), new(RewardType.TIME, "heart", 30), new(RewardType.COUNT, "heart", 3)];

    public static readonly Exhibit[] All =
    [
        Exhibit.OnCanvas("interface/rewards", "rewards fly to their bars, which count up", ShowFlight, seconds: 1.4f),
        Exhibit.OnCanvas("interface/rewards/many", "several coins spread in a circle and fly to one position", ShowMany, seconds: 2.2f),
    ];

    private static void ShowFlight(Thing canvas)
    {
        GameParts.Register(World.Current);
        canvas.Add(new TextButton(ButtonStyle.Green, "Again", new(340, 100, 0, -560), () => Fly(canvas)));
        Fly(canvas);
    }

    private static void ShowMany(Thing canvas)
    {
        EffectLibrary.Register(World.Current);
        // The pool must be known under this name before GetItem asks for it below.
        Pool.RegisterPool("Coin", new("Coin", () => new("Coin", new Box(72, 72), new Recycler(), new Image("coin"))));
        var arrived = new Label("0", 60, GameText.OnBoard);
        canvas.Add(new Thing("Arrived", new Box(200, 60, 0, 420), arrived));
        // ToArray runs the query once. Enumerating it again would request seven more coins from
        // the pool.
        var coins = Enumerable.Range(0, 7).Select(_ => Pool.GetItem("Coin", canvas)!).ToArray();
        GainItemHelper.AnimateGainManyItem(canvas.WorldPosition, arrived.Thing.WorldPosition, coins, 50, progress: count => arrived.Text = $"{count}").Forget();
    }

    private static void Fly(Thing canvas)
    {
        RewardManager.GiveRewards(Rewards, "gallery");
        // Four items at a distance of 160 are centred: -240, -80, 80 and 240. A fifth would land
        // at 400, so the start has to move with the number of rewards.
        var items = Rewards.Select((reward, i) => new GainedRewardItem(reward, new(130, 130, -240 + 160 * i))).ToArray();
        foreach (var item in items) canvas.Add(item);
        CurrencyOverlay.Instance.Gain(items).Forget();
    }
}
