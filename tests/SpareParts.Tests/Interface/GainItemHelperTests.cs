using Custom;
using VelModule.TWPool;

namespace Coppermere.SpareParts.Tests;

public sealed class GainItemHelperTests
{
    [Test]
    public void Items_spread_in_a_circle_and_then_fly_to_the_counter()
    {
        using var game = new GameScreen();
        Pool.RegisterPool("Coin", new("Coin", () => new("Coin", new Recycler())));
        Thing[] coins = [.. Enumerable.Range(0, 3).Select(_ => Pool.GetItem("Coin")!)];
        var bar = new Vector2(2, 6);
        List<string> reported = [];
        var flight = GainItemHelper.AnimateGainManyItem(Vector2.Zero, bar, coins, 10, () => reported.Add("first"), count => reported.Add($"{count}"), "coin");
        game.Step(Clock.Rate / 2);
        Assert.That(coins.Select(coin => coin.WorldPosition.Length()), Is.All.EqualTo(1.5f).Within(0.001f));
        Assert.That(Vector2.Distance(coins[0].WorldPosition, coins[1].WorldPosition), Is.EqualTo(1.5f * MathF.Sqrt(3)).Within(0.001f));
        Assert.That(game.Until(() => flight.IsCompleted, 3 * Clock.Rate));
        Assert.That(reported, Is.EqualTo(new[] { "first", "3", "7", "10" }));
        Assert.That(coins.Select(coin => coin.WorldPosition), Is.All.EqualTo(bar));
        Assert.That(game.PlayedSounds, Does.Contain("coin"));
        game.Step();
        Assert.That(Pool.GetUsingItems("Coin"), Is.Empty);
    }
}
