using System.Globalization;
using VovUzorudid.DeepLink;

namespace VelModule.Probeboard;

/// <summary>
/// Checks the command line for developers and testers. With an unknown argument the game prints an error and doesn't start. Otherwise a
/// typo could prevent a long solver run without anybody noticing.
/// </summary>
public static class ProgramArguments
{
    public const string Usage = """
          --level N            opens level N
          --editor N|FOLDER    edits level N, or the levels of a folder
          --test               holding the right mouse button opens the tester's panel
          --log                writes all log messages to the console
          RunGroup=night Levels=1-320 PlayCount=50 MoveMultiplier=1
                               plays these levels automatically, without a window
        """;

    private static readonly string[] Help = ["--help", "-h"];
    private static readonly string[] SolverKeys = ["rungroup", "levels", "playcount", "movemultiplier", "extraparameter"];

    public static bool AsksForHelp(IEnumerable<string> arguments) => arguments.Any(Help.Contains);

    /// <summary>Returns an error message, or null if all arguments are valid.</summary>
    public static string? FindFault(IReadOnlyList<string> arguments)
    {
        var isSolverRun = false;
        for (var i = 0; i < arguments.Count; i++)
        {
            var value = i + 1 < arguments.Count && !arguments[i + 1].StartsWith('-') ? arguments[i + 1] : null;
            switch (arguments[i])
            {
                case "--test" or "--log": break;
                case "--level" when !int.TryParse(value, CultureInfo.InvariantCulture, out _): return "\"--level\" needs a number.";
                case "--level": i++; break;
                case "--editor": i += value is null ? 0 : 1; break;
                case var link when DeepLinkReceiver.IsLink(link): break;
                case var pair when pair.Split('=') is [var key, _] && SolverKeys.Contains(key.ToLowerInvariant()): isSolverRun = true; break;
                case var other: return $"Unknown argument \"{other}\".";
            }
        }

        return isSolverRun && !WickSolverEnvironmentArgumentHandler.IsValidArgument(EnvironmentArgumentHelper.ParseArguments(arguments))
            ? "A solver run needs both RunGroup and Levels."
            : null;
    }
}
