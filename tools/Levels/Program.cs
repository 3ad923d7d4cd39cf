using Coppermere.Content;
using Coppermere.Levels;
using VovUzorudid.Diagnostics;

Resources.Current = Resources.InFolder(Path.Combine(AppContext.BaseDirectory, "content"));

Debugger.SetCurrentLogLevel(LogLevel.Error); // hides warnings, because thousands of games can log them

Command[] commands =
[
    new("authors", "LEVELS NAME", "changes the author in the files of these levels", Authors.Run),
    new("check", "[LEVELS…]", "checks all levels, or only these, against the game's rules", Checking.Run),
    new("journey", "[--to LEVEL] [--seed N]", "plays the whole road as a player who never pays, and reports whether this player reaches the end", Journey.Run),
    new("pack", "SOURCES CONTENT", "writes each changed level in the format that the game reads", Packing.Run),
    new("play", "LEVELS [--games N] [--player NAME] [--csv FILE]", "plays levels, such as 1-20,30, and reports how hard they are", Playing.Run),
    new("players", "FOLDER", "reports from players' analytics files how often each level was won, and where players stopped", Players.Run),
    new("publish", "PLACE [--players] [--first]", "uploads the levels to a folder or an address, for testers or for all players", Publishing.Run),
    new("table", "[FILE] [--from FOLDER] [--puzzles] [--take FILE]",
        "exports all levels as a table for spreadsheet programs, or imports the moves from one", Table.Run),
    new("road", "[LEVELS] [--games N] [--spare TOLERANCE] [--others-every N]",
        "plays the whole road, every Nth level also with the best and the careless player, and reports problems", Road.Run),
    new("tune", "LEVELS [--games N] [--spare TOLERANCE]",
        "adjusts moves and scores for stars to a level's place on the road, and lists levels that need another board", Tuning.Run),
    new("show", "LEVEL…", "prints a level; LEVEL is a number, a text file or a packed file", Showing.Run),
];

if (args is [var name, .. var arguments] && Array.Find(commands, command => command.Name == name) is { } selected)
{
    try
    {
        var unexpected = selected.FindUnexpected(arguments);
        if (unexpected is not null) Console.Error.WriteLine($"Unexpected argument: {unexpected}");
        var result = unexpected is null ? selected.Run(arguments) : Command.WrongArguments;
        if (result == Command.WrongArguments) Console.Error.WriteLine($"Usage: {selected.Name} {selected.Arguments}");
        return result;
    }
    catch (Exception error) when (Mistakes(error) is var mistakes && mistakes.All(IsExpected))
    {
        // Wrong arguments, invalid levels, and errors of disks and servers end with a message instead of a crash.
        foreach (var message in mistakes.Select(mistake => mistake.Message).Distinct()) Console.Error.WriteLine(message);
        return 1;
    }
}

Console.Error.WriteLine("Tools for levels. levels/README.md describes the format of levels.\n");
foreach (var command in commands) Console.Error.WriteLine($"  {command.Name + " " + command.Arguments,-66}{command.Purpose}");
return Command.WrongArguments;

// Returns all errors, because levels that are played in parallel can have several at once.
static IReadOnlyList<Exception> Mistakes(Exception error) => error is AggregateException several ? several.Flatten().InnerExceptions : [error];

static bool IsExpected(Exception error) => error is FormatException or IOException or UnauthorizedAccessException or HttpRequestException;

/// <param name="Arguments">First the words, then the options in brackets, such as [--games N]. The sign … allows any number of words.</param>
internal sealed record Command(string Name, string Arguments, string Purpose, Func<string[], int> Run)
{
    /// <summary>Exit code of a command that prints how to call it.</summary>
    public const int WrongArguments = 2;

    /// <summary>Returns an argument that the command would ignore: a misspelled option, or a word too many. Null if there is none.</summary>
    public string? FindUnexpected(string[] arguments)
    {
        List<string> words = [];
        for (var i = 0; i < arguments.Length; i++)
        {
            var argument = arguments[i];
            if (!argument.StartsWith("--", StringComparison.Ordinal)) words.Add(argument);
            else if (Arguments.Contains($"[{argument} ", StringComparison.Ordinal)) i++; // skips the option's value
            else if (!Arguments.Contains($"[{argument}]", StringComparison.Ordinal)) return argument;
        }

        if (Arguments.Contains('…')) return null;
        var maxWords = Arguments.Split("[--")[0].Split(' ', StringSplitOptions.RemoveEmptyEntries).Length;
        return words.ElementAtOrDefault(maxWords);
    }
}
