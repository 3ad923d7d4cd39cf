using Coppermere.Storage;

namespace Custom.Tests.Play;

public sealed class WarmupTests
{
    [Test]
    public void The_warm_up_level_does_not_change_the_game_or_stored_data()
    {
        using var game = new PlayedGame();
        PlayerInfo.Clear(20); // the player has won enough levels to get offers
        string[] keys = [.. Preferences.Current.Keys];
        var warmup = Warmup.Begin(game.World);
        for (var frame = 0; frame < 60_000 && !warmup.IsCompleted; frame++)
        {
            game.Step();
            Thread.Sleep(1);
        }
        Assert.That(warmup.IsCompletedSuccessfully, warmup.Exception?.ToString());
        Assert.That(Preferences.Current.Keys, Is.EquivalentTo(keys));
        Assert.That(World.Current, Is.SameAs(game.World));
    }
}
