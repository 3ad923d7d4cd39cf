using VelModule.Core;

namespace Custom;

/// <summary>
/// The bars that come over everything else while rewards fly into them. It is told of rewards that are the player's
/// already: who leaves the game in the middle loses nothing.
/// </summary>
public sealed class CurrencyOverlay : SingletonComponent<CurrencyOverlay>
{
    private const float FadeSeconds = 0.25f;
    private const float FlightSeconds = 0.8f;
    private const float BetweenRewards = 0.2f;
    private const float SeenSeconds = 0.6f; // after the last landing
    private const int MostCoins = 20; // that fly for one reward
    private const float BetweenCoins = 0.035f;
    private const float CoinSize = 58;
    private const float RewardSize = 80;
    private const float Spread = 0.7f; // of the coins before they fly, in world units

    private readonly Opacity _opacity = new(0);
    private readonly Thing _bars;
    private readonly Thing _air = new("Air", Box.Fill());
    private IGainAnimatable[] _targets = [];
    private int _users;

    public CurrencyOverlay() => _bars = new("Bars", new Box(Canvas.Width, Canvas.Height), new ScreenSize(), _opacity); // where the map has them

    /// <summary>Shows the bars, brings them each reward, and takes them away again. Meanwhile nothing can be touched.</summary>
    /// <param name="shown">Stand where the player has seen them. What has gone with its popup is left out.</param>
    public async Task Gain(IReadOnlyList<GainedRewardItem> shown)
    {
        using var hands = new ScreenMultiLock();
        await Bring(shown);
    }

    /// <summary>Shows rewards that come out of something else.</summary>
    /// <param name="rewards">The player's already.</param>
    /// <param name="places">Where each of them appears, in the world.</param>
    public async Task Gain(IReadOnlyList<RewardInfo> rewards, IReadOnlyList<Vector2> places)
    {
        using var hands = new ScreenMultiLock();
        await Bring(rewards, places);
    }

    /// <summary>Like <see cref="Gain(IReadOnlyList{RewardInfo}, IReadOnlyList{Vector2})"/>, and meanwhile the player goes on.</summary>
    public Task Bring(IReadOnlyList<RewardInfo> rewards, IReadOnlyList<Vector2> places)
    {
        GainedRewardItem[] items = [.. rewards.Select(reward => new GainedRewardItem(reward, new(RewardSize, RewardSize)))];
        foreach (var (item, place) in items.Zip(places))
        {
            _air.Add(item);
            item.Thing.WorldPosition = place;
        }
        return Bring(items);
    }

    private async Task Bring(IReadOnlyList<GainedRewardItem> shown)
    {
        var rewards = shown.Where(reward => !reward.IsGone).ToArray();
        foreach (var reward in rewards) reward.Thing.MoveTo(_air, keepPlace: true); // their popup may go meanwhile
        Show(rewards);
        var flights = new List<Task>();
        foreach (var reward in rewards)
        {
            flights.Add(Fly(reward));
            await World.Waits.Seconds(BetweenRewards);
        }
        await Task.WhenAll(flights);
        await World.Waits.Seconds(SeenSeconds);
        if (--_users == 0) _ = _opacity.FadeTo(0, FadeSeconds).Then(HideBars);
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
        Thing.Add(new Thing("Interface", new Canvas { SortingLayer = "Front", Order = 10_000 }) { _bars, _air });
        HideBars();
    }

    private IGainAnimatable GetGainAnimatable(RewardInfo reward) => _targets.First(bar => bar.IsValidGainUI(reward));

    private void Show(GainedRewardItem[] rewards)
    {
        _users++;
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
            ? Task.WhenAll(Split(reward).Select((coin, i) => FlyCoin(coin, bar, i * BetweenCoins)))
            : reward.FlyTo(bar, FlightSeconds);
    }

    /// <summary>Makes several coins of one reward, which together are worth as much.</summary>
    private List<GainedRewardItem> Split(GainedRewardItem reward)
    {
        var (left, coins) = (reward.Reward.Count, new List<GainedRewardItem>());
        for (var flying = Math.Min(left, MostCoins); flying > 0; flying--)
        {
            var worth = left / flying;
            left -= worth;
            var coin = new GainedRewardItem(RewardInfo.Coin(worth), new(CoinSize, CoinSize), isCounted: false);
            _air.Add(coin);
            coin.Thing.WorldPosition = reward.Thing.WorldPosition;
            coins.Add(coin);
        }
        reward.Thing.DestroyNow();
        return coins;
    }

    private async Task FlyCoin(GainedRewardItem coin, IGainAnimatable bar, float delay)
    {
        var way = new Vector2(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f) * 2 * Spread;
        await coin.Thing.SlideToWorld(coin.Thing.WorldPosition + way, 0.2f);
        await World.Waits.Seconds(delay);
        await coin.FlyTo(bar, FlightSeconds);
    }
}
