using Coppermere.Storage;
using Microsoft.Xna.Framework;

namespace Coppermere.Stage.Desktop.Tests;

public sealed class WindowPlaceTests
{
    [TestCase(100, 100, 400, 700, true)]
    [TestCase(-250, 0, 400, 700, true)] // partly beside the screen, but enough is visible
    [TestCase(2000, 100, 400, 700, true)] // the window is on the second screen
    [TestCase(100, -10, 400, 700, false)] // the window's title is above the screen, where the player can't drag it
    [TestCase(-350, 100, 400, 700, false)]
    [TestCase(5000, 100, 400, 700, false)] // the window was on a screen that is no longer connected
    [TestCase(100, 100, 900, 1600, false)] // the window's size was chosen on a larger screen
    [TestCase(0, 0, 2000000000, 2000000000, false)]
    [TestCase(100, 100, 0, 0, false)]
    public void A_window_returns_to_its_position_only_if_it_is_visible_there(int x, int y, int width, int height, bool returns) =>
        Assert.That(WindowPlace.CanBeUsed(new(x, y, width, height), [new(0, 0, 1920, 1080), new(1920, 0, 1920, 1080)]), Is.EqualTo(returns));

    [Test]
    public void The_state_before_full_screen_survives_a_restart()
    {
        var stored = new Preferences();
        foreach (var state in (WindowState[])[WindowState.Maximized, WindowState.FullScreen]) new WindowPlace(stored).State = state;
        Assert.That(new WindowPlace(stored).PreviousState, Is.EqualTo(WindowState.Maximized));
    }
}
