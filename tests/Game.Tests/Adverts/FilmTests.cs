using VelModule.Core;

namespace Custom.Tests;

public sealed class FilmTests
{
    [Test]
    public void A_film_answers_also_when_it_is_left([Values("", "Close", "Escape")] string way)
    {
        using var game = new GameScreen();
        using var hands = new ScreenMultiLock(); // as everybody does who shows one
        var answer = new LocalFilms().Show("test");
        game.Step(60);
        if (way == "Close") game.Click(way);
        if (way == "Escape") game.PressEscape();
        Assert.That(game.Until(() => answer.IsCompleted, 700));
        Assert.That(answer.Result, Is.EqualTo(way == ""));
        game.Step(2);
        Assert.That(game.World.Scenes.Lasting.Root.FindBelow<FilmScreen>(), Is.Null);
        Assert.That(game.Errors, Is.Empty);
    }
}
