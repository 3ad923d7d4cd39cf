using HeartSystem;

namespace Custom.Tests.Play;

public sealed class LevelCheatsTests
{
    [TestCase(true, 2, ExpectedResult = GameStateIndex.SUCCESS)]
    [TestCase(false, 2, ExpectedResult = GameStateIndex.READY)]
    public GameStateIndex A_star_wins_the_level_for_testers_only(bool isTesting, int star)
    {
        using var game = new PlayedGame();
        game.Open(9);
        var session = (CustomPlayGameController)game.View.Controller;
        for (var i = 0; i < 600 && session.GetCurrentStateIndex() != GameStateIndex.READY; i++) game.Step(1);
        Define.IsDeploy = !isTesting;
        new LevelCheats(() => session, () => 9).OnPointerDownStar(game.View.Stars, star);
        Assert.That(session.Score >= game.View.Stars[star - 1], Is.EqualTo(isTesting));
        return session.GetCurrentStateIndex();
    }

    [Test]
    public void Switching_levels_with_a_cheat_costs_no_life_and_shows_no_tutorial()
    {
        using var game = new PlayedGame();
        game.Open(2);
        Assert.That(game.UntilReady());
        var lives = HeartManager.GetHeart();
        TutorialManager.DeleteTutorialClearData(1);
        LevelCheats.ShowLevel(1);
        Assert.That(game.Until(() => game.Session.GetCurrentStateIndex() == GameStateIndex.READY));
        Assert.That((HeartManager.GetHeart(), PlayedGame.Popup), Is.EqualTo((lives, (string?)null)));
    }

    [Test]
    public void Switching_levels_with_a_cheat_closes_the_popups_of_the_current_level()
    {
        using var game = new PlayedGame();
        game.Open(2);
        Assert.That(game.UntilReady());
        PlayExitPopup.Kind.Queue(2).Forget();
        game.Step(Clock.Rate);
        Assert.That(PlayedGame.Popup, Is.EqualTo(nameof(PlayExitPopup)));
        LevelCheats.ShowLevel(1);
        Assert.That(game.UntilReady());
    }

    [Test]
    public void Stars_become_clickable_in_the_next_level_after_testing_is_switched_on()
    {
        using var game = new PlayedGame();
        foreach (var isTesting in (bool[])[false, true])
        {
            Define.IsDeploy = !isTesting;
            game.Open(9);
            game.UntilReady();
            game.Click(game.World.Scenes.Active.Root.FindBelow<ScoreBar>()!.Thing.Children.Where(child => child.Name == "Star").ElementAt(1));
            Assert.That(game.Session.Score >= game.View.Stars[1], Is.EqualTo(isTesting));
        }
    }
}
