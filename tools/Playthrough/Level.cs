namespace Coppermere.Playthrough;

/// <summary>Plays a level by looking at the screen.</summary>
/// <param name="wanted">Hues of the fruits in the level's goals.</param>
internal sealed class Level(Desk desk, int columns, int rows, int[] wanted)
{
    /// <summary>Y positions of the green popup buttons on the canvas, next to or above their labels.</summary>
    public const int NextButton = 995, MoreMovesButton = 907, PlayButton = 1010;

    private const int BelowLabel = 32; // distance from there to a part of the button without text
    private const int BetweenMoves = 100; // milliseconds without movement on the board

    private static readonly TimeSpan Timeout = TimeSpan.FromMinutes(3);

    /// <summary>Makes moves with two clicks each until the result appears. Returns false if it doesn't.</summary>
    public bool Play()
    {
        var moves = 0;
        for (var end = DateTime.UtcNow + Timeout; DateTime.UtcNow < end && desk.IsGameRunning;)
        {
            var photo = desk.LookAtRest(BetweenMoves);
            if (HasButton(photo, NextButton)) return true;
            if (HasButton(photo, MoreMovesButton))
            {
                desk.PointAt(360, MoreMovesButton);
                desk.Click();
                Console.WriteLine("       five more moves");
                continue;
            }

            if (IsCovered(photo) || new Board(photo, columns, rows).FindMove(wanted) is not var (from, to)) continue;
            desk.PointAt(from.X, from.Y);
            desk.Click();
            desk.PointAt(to.X, to.Y);
            desk.Click();
            Console.WriteLine($"       move {++moves}: {from} and {to}");
        }

        return false;
    }

    /// <summary>Returns whether a level is open: the blue settings button is visible.</summary>
    public static bool IsOpen(Photo photo) => photo.HueAt(603, 1145) is > 195 and < 240 && photo.HueAt(681, 1145) is > 195 and < 240;

    /// <summary>Returns whether the map is open: the green button for the next level is visible. Behind a popup it would be darker.</summary>
    public static bool IsOnMap(Photo photo) => IsGreen(photo, 270, 1180) && IsGreen(photo, 450, 1180);

    /// <summary>Returns whether a popup has its large green button at this height.</summary>
    public static bool HasButton(Photo photo, int y) =>
        IsCovered(photo) && IsGreen(photo, 230, y + BelowLabel) && IsGreen(photo, 360, y + BelowLabel) && IsGreen(photo, 490, y + BelowLabel);

    private static bool IsGreen(Photo photo, int x, int y) => photo.HueAt(x, y) is > 85 and < 150 && photo[x, y].G > 150;

    /// <summary>Returns whether a popup or a lesson covers the game, which darkens the sky.</summary>
    public static bool IsCovered(Photo photo) => photo[200, 8].R < 150;
}
