using System.Globalization;
using System.Text.RegularExpressions;

namespace Coppermere.Levels;

/// <summary>Other versions of a level's text that still draw the same picture, from the gentlest change on.</summary>
internal static partial class Reshaping
{
    private const int FewestColors = 4;
    private const int MostHits = 3;

    public static IEnumerable<string> Easier(string source)
    {
        string[] others =
        [
            Favor(source),
            Collect(source, 0.85),
            Thicken(source, -1),
            Collect(Thicken(source, -1), 0.7),
            WithoutLastColor(source),
            WithoutLastColor(Collect(Thicken(source, -1), 0.85)),
        ];
        return Different(source, others);
    }

    public static IEnumerable<string> Harder(string source)
    {
        string[] others = [Collect(source, 1.2), OftenMarks().Replace(source, ""), Collect(source, 1.5), Thicken(source, 1)];
        return Different(source, others);
    }

    private static IEnumerable<string> Different(string source, IEnumerable<string> others) => others.Where(other => other != source).Distinct();

    /// <summary>Where all colors come alike, the one that the level asks for comes more often, or else the first.</summary>
    private static string Favor(string source)
    {
        if (EvenColors().Match(source) is not { Success: true } line) return source;
        var wanted = WantedColors().Matches(source).Select(goal => goal.Value).FirstOrDefault(line.Value.Contains, line.Groups["first"].Value);
        return source.Replace(line.Value, line.Value.Replace(wanted, wanted + "+", StringComparison.Ordinal), StringComparison.Ordinal);
    }

    /// <summary>Only of what comes again and again: all else lies on the board, and can be counted there.</summary>
    private static string Collect(string source, double share) =>
        EndlessGoals().Replace(source, goal => $"{Math.Round(int.Parse(goal.Value, CultureInfo.InvariantCulture) * share)}");

    private static string Thicken(string source, int hits) =>
        ThickThings().Replace(source, thing => $"{Math.Clamp(thing.Value[0] - '0' + hits, 1, MostHits)}");

    /// <summary>New pieces no longer have it. Those of the beginning stay as they were drawn.</summary>
    private static string WithoutLastColor(string source)
    {
        var line = Colors().Match(source);
        var color = line.Groups["last"].Value;
        return line.Groups["others"].Length / 2 < FewestColors || Regex.IsMatch(source, $@"^goal:.*\b{color}\b|[A-Z]{color}\b", RegexOptions.Multiline)
            ? source
            : source.Replace(line.Value, $"colors:{line.Groups["others"].Value}", StringComparison.Ordinal);
    }

    [GeneratedRegex(@"^colors:(?<first> \w)( \w)+\s*?$", RegexOptions.Multiline)]
    private static partial Regex EvenColors();

    [GeneratedRegex(@"(?<=^goal: destroy) [a-f](?= \d)", RegexOptions.Multiline)]
    private static partial Regex WantedColors();

    [GeneratedRegex(@"(?<=^colors:.*)\+", RegexOptions.Multiline)]
    private static partial Regex OftenMarks();

    [GeneratedRegex(@"^colors:(?<others>( \w\+?)+) (?<last>\w)\+?\s*?$", RegexOptions.Multiline)]
    private static partial Regex Colors();

    [GeneratedRegex(@"(?<=^goal: (destroy|hit) ([a-f]|[-|*^]\??|GOLD|#PERMANENT|VOLCANO) )\d+", RegexOptions.Multiline)]
    private static partial Regex EndlessGoals();

    // On the board, a number behind these signs tells how many hits they take.
    [GeneratedRegex(@"(?<=\nboard:.*(#|#MIXED|#SPECIAL|&|:|@|=BLOCK))\d(?!\d)", RegexOptions.Singleline)]
    private static partial Regex ThickThings();
}
