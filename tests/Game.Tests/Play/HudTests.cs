using VelModule.Core;

namespace Custom.Tests.Play;

public sealed class HudTests
{
    [Test]
    public void The_score_bar_reaches_each_star_at_its_score()
    {
        using var game = new PlayedGame();
        game.Open(9);
        var gauge = game.World.Scenes.Active.Root.FindBelow<ScoreBar>()!.Thing;
        var fill = gauge.Child("Gauge/Fill")!;
        var stars = gauge.Children.Where(child => child.Name == "Star").ToList();
        for (var i = 0; i < stars.Count; i++)
        {
            game.View.OnChangeScore(game.View.Stars[i], 0, null, null);
            game.Step(40);
            var (start, end) = (fill.PointToWorld(new(fill.Box!.Rect.X, 0)), fill.PointToWorld(new(fill.Box.Rect.Right, 0)));
            Assert.That((gauge.Box!.Covers(start), stars[i].Box!.Covers(end)), Is.EqualTo((true, true)), $"star {i + 1}");
        }
    }

    [Test]
    public void Stars_never_overlap()
    {
        using var game = new PlayedGame(
            "moves: 9\ngoal: destroy a 9\nstars: 900 1000 1010\n\nboard:\nabc\nbca\n",
            "moves: 9\ngoal: destroy a 9\nstars: 10 20 9000\n\nboard:\nabc\nbca\n");
        foreach (var level in (int[])[1, 2])
        {
            game.Open(level);
            var stars = game.World.Scenes.Active.Root.FindBelow<ScoreBar>()!.Thing.Children
                .Where(child => child.Name == "Star").Select(star => star.Box!).ToList();
            Assert.That(stars.Zip(stars.Skip(1)).Select(pair => pair.Second.Offset.X - pair.First.Offset.X - pair.First.Size.X), Has.All.GreaterThan(-0.1f));
        }
    }

    [TestCase(5, 0)]
    [TestCase(10, 1)]
    [TestCase(99, 2)]
    public void Only_stars_that_the_level_has_can_be_earned(int score, int expected)
    {
        using var game = new PlayedGame();
        game.Open(9);
        game.Session.GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE)!.Parameter.Scores = [10, 20];
        game.View.OpenHud(9);
        game.Session.AddScore(score);
        Assert.That(new GameEndResult(new(9), game.Session, game.View.Stars, GameEndReason.WIN).CalculateGrade(), Is.EqualTo(expected));
    }

    [Test]
    public void The_move_counter_keeps_its_size_when_moves_are_added()
    {
        using var game = new PlayedGame();
        game.Open(9);
        var counter = game.World.Scenes.Active.Root.FindBelow<MoveLeftHolder>()!.Thing;
        var before = counter.Scale;
        game.View.ShowAddedMoves(5);
        game.Step(2 * Clock.Rate);
        Assert.That(counter.Scale, Is.EqualTo(before));
    }

    [TestCase(6, ExpectedResult = 0)]
    [TestCase(7, ExpectedResult = 1)]
    [TestCase(16, ExpectedResult = 4)]
    public int Boosters_are_hidden_until_their_level(int level)
    {
        using var game = new PlayedGame();
        game.Open(level);
        return game.World.Scenes.Active.Root.FindBelow<BoosterHolder>()!.Thing.Children.Count(button => button.IsLive);
    }

    [Test]
    public void Every_panel_of_a_hard_level_uses_the_hard_style()
    {
        using var game = new PlayedGame();
        game.Open(30);
        game.UntilReady();
        game.Click("Hammer");
        game.World.Scenes.Active.Root.FindBelow<SettingPlaySceneHandler>()!.OnClickSettingButton();
        var panels = game.World.Scenes.Active.Root.FindAllBelow<Image>().Where(image => image.Thing.IsLive).Select(image => image.Picture?.Name);
        // The six panels: goals, three boosters, help for the selected booster, settings.
        Assert.That(panels, Has.None.EqualTo("panel").And.Exactly(6).EqualTo("panel_hard"));
    }

    [Test]
    public void Escape_does_not_open_the_settings_while_the_screen_is_locked()
    {
        using var game = new PlayedGame();
        game.Open(9);
        game.UntilReady();
        using (new ScreenMultiLock()) game.PressEscape();
        Assert.That(game.World.Scenes.Active.Root.FindBelow<SettingPlaySceneHandler>()!.IsSettingOn, Is.False);
    }

    [Test]
    public void A_click_outside_the_open_settings_only_closes_them()
    {
        using var game = new PlayedGame();
        game.Open(9);
        game.UntilReady();
        game.Click("Cogwheel");
        Assert.That(IsOpen(), Is.True);
        game.Click("Hammer");
        Assert.That((IsOpen(), game.World.Scenes.Active.Root.FindBelow<BoosterHolder>()!.Selected), Is.EqualTo((false, (PlayBoosterInfo?)null)));

        bool IsOpen() => game.World.Scenes.Active.Root.FindBelow<SettingPlaySceneHandler>()!.IsSettingOn;
    }
}
