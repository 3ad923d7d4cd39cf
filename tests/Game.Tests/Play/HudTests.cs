namespace Custom.Tests.Play;

public sealed class HudTests
{
    [Test]
    public void The_score_fills_the_gauge_up_to_its_stars()
    {
        using var game = new PlayedGame();
        game.Open(9);
        var gauge = game.World.Scenes.Active.Root.FindBelow<ScoreBar>()!.Thing;
        var fill = gauge.Child("Fill")!;
        var stars = gauge.Children.Where(child => child.Name == "Star").ToList();
        for (var i = 0; i < stars.Count; i++)
        {
            game.View.OnChangeScore(game.View.Stars[i], 0, null, null);
            game.Until(() => false, frameLimit: 40);
            var (start, end) = (fill.PointToWorld(new(fill.Box!.Rect.X, 0)), fill.PointToWorld(new(fill.Box.Rect.Right, 0)));
            Assert.That((gauge.Box!.Covers(start), stars[i].Box!.Covers(end)), Is.EqualTo((true, true)), $"star {i + 1}");
        }
    }
}
