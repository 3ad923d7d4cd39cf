namespace Custom.Tests.Play;

public sealed class WinStreakTests
{
    [Test]
    public void Gifts_take_the_places_of_fruits_and_moves_are_added()
    {
        using var game = new PlayedGame();
        game.Open(7);
        Assert.That(game.UntilReady());
        var (moves, info) = (game.Session.GetAllowedMove(), Reward(game));
        var showing = game.View.OnCreateWinStreakReward(info);
        Assert.That(game.Until(() => showing.IsCompleted, frameLimit: 120));
        Assert.That(game.Session.GetAllowedMove(), Is.EqualTo(moves + 2));
        var (tile, gift, fruit) = info.CreatedBoosterInfos[0];
        Assert.That(game.View.GetTileView(tile)!.EntityViews.Select(view => view.Entity), Does.Contain(gift).And.Not.Contain(fruit));
        Assert.That(game.Errors, Is.Empty);
    }

    [TestCase(10)] // on the cloud
    [TestCase(50)] // on their way
    public void Gifts_end_with_their_level(int frames)
    {
        using var game = new PlayedGame();
        game.Open(7);
        Assert.That(game.UntilReady());
        var showing = game.View.OnCreateWinStreakReward(Reward(game));
        for (var i = 0; i < frames; i++) game.World.Step();
        game.Open(1);
        Assert.That(game.UntilReady());
        Assert.That(showing.IsCanceled);
        Assert.That(game.View.CameraOffset.Child("WinStreakEffect"), Is.Null);
        Assert.That(game.Errors, Is.Empty);
    }

    private static WinStreakBoosterInfo Reward(PlayedGame game)
    {
        var tile = game.Session.GetTile(4, 4)!;
        return new(1, [new(tile, new BombPiece(CustomColorIndex.RED), tile.Piece)], MoveCount: 2);
    }
}
