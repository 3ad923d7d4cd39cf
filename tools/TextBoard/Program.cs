/*
 * Reads the board from the first argument, then applies the moves in order to one session that the
 * local functions share. Each move is parsed only when its turn comes, against the board the
 * earlier ones left, so their output is already printed if a later one is rejected. The exit code
 * is 2 for missing or bad input, 1 for a board that doesn't come to rest, and 0 otherwise.
 */
using System.Globalization;
using Custom;
using Dovudaz;
using VovUzorudid.Diagnostics;

// Loads a board from text, plays moves on it, and prints the board after each move.

const string Usage = """
    FILE [--seed N] [MOVE ...]

    FILE contains a board without settings, or is - for standard input.
    A move is a tile and a direction to swap it (2,0,up), or only a tile to tap (2,0).
    Columns count from the left, rows from the bottom. Symbols of the board:
    """;

if (args is [] or ["--help"])
{
    Console.WriteLine(Usage);
    ShowSymbol("a-z", "Fruit of a color");
    ShowSymbol("?", "Fruit of a random color");
    ShowSymbol($"{TextBoard.Empty}", "Empty tile");
    ShowSymbol($"{TextBoard.Hole}", "No tile");
    ShowSymbol($"{TextBoard.Gap}", "No tile, but pieces fall through");
    foreach (var row in Legend.Rows.Where(row => row.Symbol.Length > 0)) ShowSymbol(row.Symbol, EntityNames.Of(row.Template), $"{row.Template.Index}");
    return args is [] ? 2 : 0;
}

Debugger.SetCurrentLogLevel(LogLevel.Error);
// Matches only directly after the file argument; anywhere else, --seed is read as a move and
// rejected.
var hasSeed = args is [_, "--seed", ..];
var seed = 1;
// A missing number gives null here, which fails to parse like any other bad value.
if (hasSeed && !int.TryParse(args.ElementAtOrDefault(2), CultureInfo.InvariantCulture, out seed))
{
    Console.Error.WriteLine("--seed needs a whole number.");
    return 2;
}

// With a seed, three arguments come before the moves: board.txt --seed 7 2,0,up leaves only
// 2,0,up.
var moves = args[(hasSeed ? 3 : 1)..];
var session = new PlayGameController(new PlainGame(PlainGame.AllSteps()), seed: seed);
try
{
    TextBoard.Load(session, args[0] == "-" ? Console.In.ReadToEnd() : File.ReadAllText(args[0]), moves.Length + 1, PlainGame.EndlessGoal());
}
catch (Exception error) when (error is FormatException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}

session.StartGame();
session.Settle();
Show("start");

foreach (var move in moves)
{
    if (ReadMove(move) is not { } tiles)
    {
        Console.Error.WriteLine($"'{move}' isn't a move on this board.");
        return 2;
    }

    if (!session.Play(tiles))
    {
        Show(move);
        Console.Error.WriteLine("The pieces on the board never come to rest.");
        return 1;
    }

    Show(move);
}

return 0;

// Returns one tile for a tap, or the tile and its neighbor for a swap, and null if the text
// doesn't parse or either tile is missing.
Tile[]? ReadMove(string move)
{
    var parts = move.Split(',');
    if (parts.Length is < 2 or > 3 || !int.TryParse(parts[0], out var x) || !int.TryParse(parts[1], out var y)) return null;
    if (session.GetTile(x, y) is not { } tile) return null;
    if (parts.Length == 2) return [tile];
    return Enum.TryParse<Direction>(parts[2], ignoreCase: true, out var direction) && tile.Next(direction) is { } neighbor
        ? [tile, neighbor]
        : null;
}

// TrimEnd drops the padding left when the index is empty.
static void ShowSymbol(string symbol, string name, string index = "") => Console.WriteLine($"  {symbol,-12}{name,-34} {index}".TrimEnd());

void Show(string title) => Console.WriteLine($"{title}: {session.Score} points\n{TextBoard.Print(session)}\n");
