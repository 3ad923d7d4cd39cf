using System.Globalization;
using VovUzorudid.DeepLink;

namespace VelModule.Probeboard;

/// <summary>
/// What the game's makers can write behind its name. Whatever nobody knows is told, and the game doesn't open: a series that should play
/// all night would otherwise never begin.
/// </summary>
public static class ProgramArguments
{
    public const string Usage = """
          --level N            opens that level
          --editor N|FOLDER    edits that level, or those of a folder
          --test               the right mouse button, held for a moment, opens the tester's panel
          --log                tells everything on the console
          RunGroup=night Levels=1-320 PlayCount=50 MoveMultiplier=1
                               plays these levels by itself, without a screen
        """;

    private static readonly string[] Help = ["--help", "-h"];
    private static readonly string[] OfSeries = ["rungroup", "levels", "playcount", "movemultiplier", "extraparameter"];

    public static bool IsHelpAskedFor(IEnumerable<string> arguments) => arguments.Any(Help.Contains);

    /// <summary>What is wrong with them; null if all are known.</summary>
    public static string? FindFault(IReadOnlyList<string> arguments)
    {
        var isSeries = false;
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
                case var pair when pair.Split('=') is [var key, _] && OfSeries.Contains(key.ToLowerInvariant()): isSeries = true; break;
                case var other: return $"Nobody knows \"{other}\".";
            }
        }

        return isSeries && !WickSolverEnvironmentArgumentHandler.IsValidArgument(EnvironmentArgumentHelper.ParseArguments(arguments))
            ? "A series needs both RunGroup and Levels."
            : null;
    }
}
