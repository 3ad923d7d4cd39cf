using VelModule.Core;

namespace Custom;

/// <summary>
/// Bars that appear in front of everything else while rewards fly into them. The player already owns the rewards, so nothing is
/// lost if the game is closed during the flight.
/// </summary>
public sealed class CurrencyOverlay : SingletonComponent<CurrencyOverlay>
{
    private const float FadeSeconds = 0.25f;
    private const float FlightSeconds = 0.8f;
    private const float RewardInterval = 0.2f;
    private const float ShowSeconds = 0.6f; // how long the bars stay visible after the last reward has landed
    private const int MaxCoins = 20; // maximum number of coins that fly for one reward
    private const float CoinInterval = 0.035f;
    private const float CoinSize = 58;
    private const float RewardSize = 80;
    private const float Spread = 0.7f; // distance to which the coins spread before they fly, in world units

    private readonly Opacity _opacity = new(0);
    private readonly Thing _bars;
    private readonly Thing _flyingRewards = new("FlyingRewards", Box.Fill());
    private IGainAnimatable[] _targets = [];
    private int _runningGains;

    public CurrencyOverlay() => _bars = new("Bars", new Box(Canvas.Width, Canvas.Height), new ScreenFitter(), _opacity); // bars at the same place as on the map

    /// <summary>Makes rewards fly to the bars that count them. Blocks input until they have landed.</summary>
    /// <param name="shown">Rewards that are already on the screen. Those that were closed with their popup are skipped.</param>
    public async Task Gain(IReadOnlyList<GainedRewardItem> shown)
    {
        using var screenLock = new ScreenMultiLock();
        await GainWithoutBlocking(shown);
    }

    /// <summary>Shows rewards, and makes them fly to the bars that count them. Blocks input until they have landed.</summary>
    /// <param name="rewards">Rewards that the player already owns.</param>
    /// <param name="places">World position of each reward.</param>
    public async Task Gain(IReadOnlyList<RewardInfo> rewards, IReadOnlyList<Vector2> places)
    {
        using var screenLock = new ScreenMultiLock();
        await GainWithoutBlocking(rewards, places);
    }

    /// <summary>Like <see cref="Gain(IReadOnlyList{RewardInfo}, IReadOnlyList{Vector2})"/>, but doesn't block input.</summary>
    public Task GainWithoutBlocking(IReadOnlyList<RewardInfo> rewards, IReadOnlyList<Vector2> places)
    {
        GainedRewardItem[] items = [.. rewards.Select(reward => new GainedRewardItem(reward, new(RewardSize, RewardSize)))];
        foreach (var (item, place) in items.Zip(places))
        {
            _flyingRewards.Add(item);
            item.Thing.WorldPosition = place;
        }
        return GainWithoutBlocking(items);
    }

    private async Task GainWithoutBlocking(IReadOnlyList<GainedRewardItem> shown)
    {
        var rewards = shown.Where(reward => !reward.IsDestroyed).ToArray();
        foreach (var reward in rewards) reward.Thing.MoveTo(_flyingRewards, keepPlace: true); // kept outside their popup, which may close before they land
        Show(rewards);
        var flights = new List<Task>();
        foreach (var reward in rewards)
        {
            flights.Add(Fly(reward));
            await World.Waits.Seconds(RewardInterval);
        }
        await Task.WhenAll(flights);
        await World.Waits.Seconds(ShowSeconds);
        if (--_runningGains == 0) _ = _opacity.FadeTo(0, FadeSeconds).Then(HideBars);
    }

    protected override void Init()
    {
        var (heart, coins) = (new Heart(), new CoinStatusBarHandler());
        var mail = new GainIcon("item_mail", reward => reward is { Type: RewardType.COUNT, ItemId: Items.Heart });
        var piggyBank = new GainIcon("piggy_bank", reward => reward.ItemId == Items.LargerPiggyBank);
        var bag = new GainIcon("item_bag", _ => true);
        ItemBar[] seasonCoins = [.. Season.All.Select(season => new ItemBar(season.Coin, season.Name, Box.TopLeft(190, 52, 20, 96)))];
        _targets = [heart, coins, .. seasonCoins, mail, piggyBank, bag];
        _bars.Add(heart);
        _bars.Add(coins);
        foreach (var bar in seasonCoins) _bars.Add(bar);
        _bars.Add(new Thing("Icons", Box.TopRight(330, 96, 12, 4), new Row(gap: 8) { Align = Align.Right }) { mail.Thing, piggyBank.Thing, bag.Thing });
        Thing.Add(new Thing("Interface", new Canvas { SortingLayer = "Front", Order = 10_000 }) { _bars, _flyingRewards });
        HideBars();
    }

    private IGainAnimatable GetGainAnimatable(RewardInfo reward) => _targets.First(bar => bar.IsValidGainUI(reward));

    private void Show(GainedRewardItem[] rewards)
    {
        _runningGains++;
        World.Motions.Stop(_bars);
        foreach (var reward in rewards) GetGainAnimatable(reward.Reward).Thing.Active = true;
        _opacity.FadeTo(1, FadeSeconds);
    }

    private void HideBars()
    {
        foreach (var bar in _targets) bar.Thing.Active = false;
    }

    private Task Fly(GainedRewardItem reward)
    {
        var bar = GetGainAnimatable(reward.Reward);
        return reward.Reward is { ItemId: Items.Coin, Count: > 1 }
            ? Task.WhenAll(Split(reward).Select((coin, i) => FlyCoin(coin, bar, i * CoinInterval)))
            : reward.FlyTo(bar, FlightSeconds);
    }

    /// <summary>Splits a reward into several flying coins with the same total value.</summary>
    private List<GainedRewardItem> Split(GainedRewardItem reward)
    {
        var (left, coins) = (reward.Reward.Count, new List<GainedRewardItem>());
        for (var flying = Math.Min(left, MaxCoins); flying > 0; flying--)
        {
            var worth = left / flying;
            left -= worth;
            var coin = new GainedRewardItem(RewardInfo.Coin(worth), new(CoinSize, CoinSize), isCounted: false);
            _flyingRewards.Add(coin);
            coin.Thing.WorldPosition = reward.Thing.WorldPosition;
            coins.Add(coin);
        }
        reward.Thing.DestroyNow();
        return coins;
    }

    private async Task FlyCoin(GainedRewardItem coin, IGainAnimatable bar, float delay)
    {
        var offset = new Vector2(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f) * 2 * Spread;
        await coin.Thing.SlideToWorld(coin.Thing.WorldPosition + offset, 0.2f);
        await World.Waits.Seconds(delay);
        await coin.FlyTo(bar, FlightSeconds);
    }
}
