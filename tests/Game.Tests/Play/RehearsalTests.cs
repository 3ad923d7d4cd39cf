using Coppermere.Storage;

namespace Custom.Tests.Play;

public sealed class RehearsalTests
{
    [Test]
    public void A_level_that_nobody_sees_is_played_beside_the_game_and_leaves_nothing()
    {
        using var game = new PlayedGame();
        PlayerInfo.Clear(20); // there are offers for him
        string[] keys = [.. Preferences.Current.Keys];
        var rehearsal = Rehearsal.Begin(game.World);
        for (var frame = 0; frame < 60_000 && !rehearsal.IsCompleted; frame++)
        {
            game.Step();
            Thread.Sleep(1);
        }
        Assert.That(rehearsal.IsCompletedSuccessfully, rehearsal.Exception?.ToString());
        Assert.That(Preferences.Current.Keys, Is.EquivalentTo(keys));
        Assert.That(World.Current, Is.SameAs(game.World));
    }
}
