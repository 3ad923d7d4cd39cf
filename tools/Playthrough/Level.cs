namespace Coppermere.Playthrough;

/// <summary>A level that is played by what is to be seen of it.</summary>
/// <param name="desk">With the game in its window.</param>
/// <param name="columns">Of the board.</param>
/// <param name="rows">Of the board.</param>
/// <param name="wanted">The hues of the fruits that it asks for.</param>
internal sealed class Level(Desk desk, int columns, int rows, int[] wanted)
{
    /// <summary>How far down the canvas the green buttons of the popups are, beside or above their words.</summary>
    public const int NextButton = 995, MoreMovesButton = 907, PlayButton = 1010;

    private const int BelowWords = 32; // where a button is nothing but green
    private const int BetweenMoves = 100; // milliseconds that the board stands still

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    /// <summary>Makes moves with two clicks each until the result is there; false if it does not come.</summary>
    public bool Play()
    {
        var moves = 0;
        for (var end = DateTime.UtcNow + Patience; DateTime.UtcNow < end && desk.IsGameRunning;)
        {
            var photo = desk.LookAtRest(BetweenMoves);
            if (Offers(photo, NextButton)) return true;
            if (Offers(photo, MoreMovesButton))
            {
                desk.PointAt(360, MoreMovesButton);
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
    public static bool IsOpen(Photo photo) => photo.HueAt(603, 1145) is > 195 and < 240 && photo.HueAt(681, 1145) is > 195 and < 240;

    /// <summary>The green button that leads to the next level lies over the bar below the map. Behind a popup it is dark.</summary>
    public static bool IsOnMap(Photo photo) => IsGreen(photo, 270, 1180) && IsGreen(photo, 450, 1180);

    /// <summary>A popup has its large green button at this height.</summary>
    public static bool Offers(Photo photo, int y) =>
        IsCovered(photo) && IsGreen(photo, 230, y + BelowWords) && IsGreen(photo, 360, y + BelowWords) && IsGreen(photo, 490, y + BelowWords);

    private static bool IsGreen(Photo photo, int x, int y) => photo.HueAt(x, y) is > 85 and < 150 && photo[x, y].G > 150;

    /// <summary>Popups and lessons darken the sky.</summary>
    public static bool IsCovered(Photo photo) => photo[200, 8].R < 150;
}
