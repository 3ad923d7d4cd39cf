namespace Coppermere.Playthrough;

/// <summary>A level that is played by what is to be seen of it.</summary>
/// <param name="desk">With the game in its window.</param>
/// <param name="columns">Of the board.</param>
/// <param name="rows">Of the board.</param>
/// <param name="wanted">The hues of the fruits that it asks for.</param>
internal sealed class Level(Desk desk, int columns, int rows, int[] wanted)
{
    private const int BetweenMoves = 100; // milliseconds that the board stands still

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    /// <summary>Makes moves with two clicks each until the result is there; false if it does not come.</summary>
    public bool Play()
    {
        var moves = 0;
        for (var end = DateTime.UtcNow + Patience; DateTime.UtcNow < end && desk.IsGameRunning;)
        {
            var photo = desk.LookAtRest(BetweenMoves);
            if (HasResult(photo)) return true;
            if (IsOutOfMoves(photo))
            {
                desk.PointAt(360, 685);
                desk.Click();
                Console.WriteLine("       five moves more");
                continue;
            }

            if (IsCovered(photo) || new Board(photo, columns, rows).FindMove(wanted) is not var (from, to)) continue;
            desk.PointAt(from.X, from.Y);
            desk.Click();
            desk.PointAt(to.X, to.Y);
            desk.Click();
            Console.WriteLine($"       move {++moves}: {from} with {to}");
        }

        return false;
    }

    /// <summary>The blue button with the cogwheel is there.</summary>
    public static bool IsOpen(Photo photo) => photo.HueAt(603, 1145) is > 195 and < 225 && photo.HueAt(681, 1145) is > 195 and < 225;

    /// <summary>The panel with the green button "Next", where the board would have several fruits.</summary>
    public static bool HasResult(Photo photo) =>
        IsGreen(photo, 230, 805) && IsGreen(photo, 490, 805) && IsGreen(photo, 260, 830) && IsGreen(photo, 460, 830);

    // The panel that offers more moves, with its green button.
    private static bool IsOutOfMoves(Photo photo) => IsCovered(photo) && IsGreen(photo, 230, 685) && IsGreen(photo, 490, 685);

    private static bool IsGreen(Photo photo, int x, int y) => photo.HueAt(x, y) is > 85 and < 150;

    /// <summary>Popups and lessons darken the sky.</summary>
    public static bool IsCovered(Photo photo) => photo[200, 8].R < 150;
}
