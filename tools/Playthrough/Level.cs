namespace Coppermere.Playthrough;

/// <summary>A level that is played with the mouse, using only screenshots.</summary>
/// <param name="goalHues">Hues of the fruits in the level's goals.</param>
internal sealed class Level(Desktop desktop, int columns, int rows, int[] goalHues)
{
    /// <summary>Y positions of the green popup buttons on the canvas, in canvas units.</summary>
    public const int NextButton = 995, MoreMovesButton = 907, PlayButton = 1010;

    private const int BelowLabel = 32; // canvas units from the y position of a button down to a part of it without text
    private const int BetweenMoves = 100; // milliseconds without movement on the board before the next move

    private static readonly TimeSpan Timeout = TimeSpan.FromMinutes(3);

    /// <summary>Makes moves, with two clicks each, until the result appears. Returns false after a timeout, or if the game has closed.</summary>
    public bool Play()
    {
        var moves = 0;
        for (var end = DateTime.UtcNow + Timeout; DateTime.UtcNow < end && desktop.IsGameRunning;)
        {
            var screenshot = desktop.TakeScreenshotAtRest(BetweenMoves);
            if (HasButton(screenshot, NextButton)) return true;
            if (HasButton(screenshot, MoreMovesButton))
            {
                desktop.PointAt(360, MoreMovesButton);
                desktop.Click();
                Console.WriteLine("       five more moves");
                continue;
            }

            if (IsCovered(screenshot) || new Board(screenshot, columns, rows).FindMove(goalHues) is not var (from, to)) continue;
            desktop.PointAt(from.X, from.Y);
            desktop.Click();
            desktop.PointAt(to.X, to.Y);
            desktop.Click();
            Console.WriteLine($"       move {++moves}: {from} and {to}");
        }

        return false;
    }

    /// <summary>Whether a level is open: its blue settings button is visible.</summary>
    public static bool IsOpen(Screenshot screenshot) => screenshot.HueAt(603, 1145) is > 195 and < 240 && screenshot.HueAt(681, 1145) is > 195 and < 240;

    /// <summary>Returns true if the map is open and no popup covers it. If there is one, closes it: on weekends, an offer opens by itself.</summary>
    public static bool ReturnToMap(Desktop desktop)
    {
        var screenshot = desktop.TakeScreenshotAtRest(GameTest.QuietTime);
        if (IsCovered(screenshot)) desktop.Press("Escape");
        return IsGreen(screenshot, 270, 1180) && IsGreen(screenshot, 450, 1180); // the button for the next level, if nothing darkens it
    }

    /// <summary>Returns true if a popup on the map offers the next level. Closes any other popup first: in a season, its event opens by itself.</summary>
    public static bool IsNextOffered(Desktop desktop)
    {
        var screenshot = desktop.TakeScreenshotAtRest(GameTest.QuietTime);
        if (HasButton(screenshot, PlayButton)) return true;
        if (IsCovered(screenshot)) desktop.Press("Escape");
        return false;
    }

    /// <summary>
    /// Whether a popup is open and has a large green button at the given height. Also looks for the panel beside the button, and not for a
    /// darkened sky, because rays of light cover the sky after a win.
    /// </summary>
    public static bool HasButton(Screenshot screenshot, int y) =>
        Array.TrueForAll([100, 620], x => IsCream(screenshot, x, y + BelowLabel))
            && Array.TrueForAll([230, 360, 490], x => IsGreen(screenshot, x, y + BelowLabel));

    private static bool IsCream(Screenshot screenshot, int x, int y) => screenshot[x, y] is { R: > 240, G: > 230, B: > 200 };

    private static bool IsGreen(Screenshot screenshot, int x, int y) => screenshot.HueAt(x, y) is > 85 and < 150 && screenshot[x, y].G > 150;

    /// <summary>Whether a popup or a tutorial covers the game: it darkens the sky.</summary>
    public static bool IsCovered(Screenshot screenshot) => screenshot[200, 8].R < 150;
}
