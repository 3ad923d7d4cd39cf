namespace Custom.Tests.Play;

public sealed class WinStreakTests
{
    [Test]
    public void Rewards_replace_pieces_and_add_moves()
    {
        using var game = new PlayedGame();
        game.Open(7);
        Assert.That(game.UntilReady());
        var (moves, info) = (game.Session.GetAllowedMove(), Reward(game));
        var showing = game.View.OnCreateWinStreakReward(info);
        Assert.That(game.Until(() => showing.IsCompleted, frameLimit: 120));
        Assert.That(game.Session.GetAllowedMove(), Is.EqualTo(moves + 2));
        var (tile, reward, fruit) = info.CreatedBoosterInfos[0];
        Assert.That(game.View.GetTileView(tile)!.EntityViews.Select(view => view.Entity), Does.Contain(reward).And.Not.Contain(fruit));
    }

    [TestCase(10)] // the rewards are still on the cloud
    [TestCase(50)] // the rewards are flying to their tiles
    public void The_reward_animation_ends_with_its_level(int frames)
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
    }

    [TestCase(3, 0, 1, 2)]
    [TestCase(1, 0, 0, 1)]
    [TestCase(3, 1, 0, 0, Description = "the level was won before")]
    public void Only_new_levels_start_with_the_rewards_of_the_streak(int streak, int won, int lines, int bombs)
    {
        using var game = new PlayedGame("moves: 9\ngoal: destroy a 9\ncolors: c d e f\n\nboard:\n++++\ncdcd\naead\neacf\n");
        EventDays.Open(nameof(WinStreakManager));
        EventDays.GoTo(DayOfWeek.Saturday);
        WinStreakManager.SetWinStreak(streak);
        PlayerInfo.Clear(won);
        game.Open(1);
        Assert.That(game.UntilReady());
        Assert.That((Count(EntityIndex.LINE_PIECE), Count(EntityIndex.BOMB_PIECE)), Is.EqualTo((lines, bombs)));

        int Count(EntityIndex index) =>
            game.Session.Tiles.Count(tile => tile.HasEntity(index) && game.View.GetTileView(tile)!.EntityViews.Any(view => view.Entity == tile.Piece));
    }

    private static WinStreakBoosterInfo Reward(PlayedGame game)
    {
        var tile = game.Session.GetTile(4, 4)!;
        return new(1, [new(tile, new BombPiece(CustomColorIndex.RED), tile.Piece)], MoveCount: 2);
    }
}
