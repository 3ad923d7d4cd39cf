namespace Custom.Tests.Rewards;

public sealed class RewardTests
{
    [Test]
    public void Rewards_are_booked_at_once_and_shown_when_they_land()
    {
        using var game = new GameScreen();
        var bar = new CoinStatusBarHandler();
        game.World.Scenes.Active.Root.Add(new Thing("Interface", new Canvas()) { bar });
        RewardManager.GiveRewards([RewardInfo.Coin(100), RewardInfo.Bomb(2)], "test");
        GainedRewardItem[] rewards = [new(RewardInfo.Coin(100), new(90, 90)), new(RewardInfo.Bomb(2), new(90, 90))];
        foreach (var reward in rewards) bar.Thing.Parent!.Add(reward);

        game.Step(2);
        Assert.That((Wallet.GetItemCount("coin"), Wallet.GetItemCount("bomb"), Shown()), Is.EqualTo((100, 2, "0")));
        var gain = CurrencyOverlay.Instance.Gain(rewards);
        List<string> shown = [];
        game.Until(() =>
        {
            if (shown.Count == 0 || shown[^1] != Shown()) shown.Add(Shown());
            return gain.IsCompleted;
        });
        Assert.That(shown, Has.Count.GreaterThan(10).And.Ordered.Using<string>((first, second) => int.Parse(first).CompareTo(int.Parse(second))));
        Assert.That((shown[^1], Wallet.GetItemCount("coin"), Wallet.GetItemCount("bomb")), Is.EqualTo(("100", 100, 2)));

        string Shown() => bar.Thing.Child("Text")!.Find<Label>()!.Text;
    }
}
