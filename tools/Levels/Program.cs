using Coppermere.Content;
using Coppermere.Levels;
using VovUzorudid.Diagnostics;

Resources.Current = Resources.InFolder(Path.Combine(AppContext.BaseDirectory, "content"));

Debugger.SetCurrentLogLevel(LogLevel.Error); // thousands of games would fill the table with warnings

Command[] commands =
[
    new("authors", "LEVELS NAME", "names another author in the sources of these levels", Authors.Run),
    new("check", "[LEVELS]", "holds all levels, or some, against the game's rules", Checking.Run),
    new("journey", "[--to LEVEL] [--seed N]", "goes the whole road as a player who never pays, and says whether he reaches its end", Journey.Run),
    new("pack", "SOURCES CONTENT", "writes every level that has changed as the file that the game reads", Packing.Run),
    new("play", "LEVELS [--games N] [--player NAME] [--csv FILE]", "plays levels, such as 1-20,30, and tells how hard they are", Playing.Run),
    new("players", "FOLDER", "tells from the files in which players let the game count how often each level was won, and where they stopped", Players.Run),
    new("publish", "PLACE [--players] [--first]", "brings the levels to where games look for newer ones, for testers or for all players", Publishing.Run),
    new("table", "[FILE] [--from FOLDER] [--puzzles] [--take FILE]",
        "writes all levels as a table for spreadsheet programs, or takes the moves back from one", Table.Run),
    new("road", "[LEVELS] [--games N] [--spare POINTS] [--others-every N]",
        "plays the whole road, in all levels or every Nth also as the best and a careless player, and says what is wrong", Road.Run),
    new("tune", "LEVELS [--games N]", "gives levels the moves and the marks of stars that their place asks for, and names those that need more", Tuning.Run),
    new("show", "LEVEL", "prints a level, told by its number, its source or its packed file", Showing.Run),
];

if (args is [var name, .. var rest] && Array.Find(commands, command => command.Name == name) is { } chosen)
{
    try
    {
        return chosen.Run(rest);
    }
    catch (Exception error) when (error is FormatException or IOException or UnauthorizedAccessException) // the command, a level, the disk
    {
        Console.Error.WriteLine(error.Message);
        return 1;
    }
}

Console.Error.WriteLine("Sources, packed files and plays of levels. levels/README.md tells how levels are written.\n");
foreach (var command in commands) Console.Error.WriteLine($"  {command.Name + " " + command.Arguments,-64}{command.Purpose}");
return 2;

internal sealed record Command(string Name, string Arguments, string Purpose, Func<string[], int> Run);
