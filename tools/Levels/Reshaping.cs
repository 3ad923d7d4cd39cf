using System.Globalization;
using System.Text.RegularExpressions;

namespace Coppermere.Levels;

/// <summary>Creates easier or harder versions of a level's text that keep the arrangement of its pieces. The smallest change comes first.</summary>
internal static partial class Reshaping
{
    private const int MinColors = 4;
    private const int MaxHits = 3;

    public static IEnumerable<string> Easier(string source)
    {
        string[] versions =
        [
            MakeGoalColorFrequent(source),
            ScaleGoals(source, 0.85),
            ChangeHits(source, -1),
            ScaleGoals(ChangeHits(source, -1), 0.7),
            WithoutLastColor(source),
            WithoutLastColor(ScaleGoals(ChangeHits(source, -1), 0.85)),
        ];
        return WithoutUnchanged(source, versions);
    }

    public static IEnumerable<string> Harder(string source)
    {
        string[] versions = [ScaleGoals(source, 1.2), FrequentMarks().Replace(source, ""), ScaleGoals(source, 1.5), ChangeHits(source, 1)];
        return WithoutUnchanged(source, versions);
    }

    private static IEnumerable<string> WithoutUnchanged(string source, IEnumerable<string> versions) => versions.Where(version => version != source).Distinct();

    /// <summary>Makes the color of a goal more frequent, or the first color if no goal names one. Changes only levels with equally frequent colors.</summary>
    private static string MakeGoalColorFrequent(string source)
    {
        if (EqualColors().Match(source) is not { Success: true } line) return source;
        var wanted = WantedColors().Matches(source).Select(goal => goal.Value).FirstOrDefault(line.Value.Contains, line.Groups["first"].Value);
        return source.Replace(line.Value, line.Value.Replace(wanted, wanted + "+", StringComparison.Ordinal), StringComparison.Ordinal);
    }

    /// <summary>Multiplies the numbers in goals for pieces that the board keeps creating. Other goals are limited by the objects on the board.</summary>
    private static string ScaleGoals(string source, double share) =>
        EndlessGoals().Replace(source, goal => $"{Math.Round(int.Parse(goal.Value, CultureInfo.InvariantCulture) * share)}");

    private static string ChangeHits(string source, int hits) =>
        HitCounts().Replace(source, count => $"{Math.Clamp(count.Value[0] - '0' + hits, 1, MaxHits)}");

    /// <summary>
    /// Removes the last of the level's colors from new pieces. Pieces that the level's text places on the board keep it. Changes nothing if the
    /// color is needed, or if fewer than <see cref="MinColors"/> would be left.
    /// </summary>
    private static string WithoutLastColor(string source)
    {
        var line = Colors().Match(source);
        var color = line.Groups["last"].Value;
        return line.Groups["others"].ValueSpan.Count(' ') < MinColors || Regex.IsMatch(source, $@"^goal:.*\b{color}\b|[A-Z]{color}\b", RegexOptions.Multiline)
            ? source
            : source.Replace(line.Value, $"colors:{line.Groups["others"].Value}", StringComparison.Ordinal);
    }

    [GeneratedRegex(@"^colors:(?<first> \w)( \w)+\s*?$", RegexOptions.Multiline)]
    private static partial Regex EqualColors();

    [GeneratedRegex(@"(?<=^goal: destroy) [a-f](?= \d)", RegexOptions.Multiline)]
    private static partial Regex WantedColors();

    [GeneratedRegex(@"(?<=^colors:.*)\+", RegexOptions.Multiline)]
    private static partial Regex FrequentMarks();

    [GeneratedRegex(@"^colors:(?<others>( \w\+?)+) (?<last>\w)\+?\s*?$", RegexOptions.Multiline)]
    private static partial Regex Colors();

    [GeneratedRegex(@"(?<=^goal: (destroy|hit) ([a-f]|[-|*^]\??|GOLD|#PERMANENT|VOLCANO) )\d+", RegexOptions.Multiline)]
    private static partial Regex EndlessGoals();

    // Finds the hits that obstacles need: in the text of a board, they are the number after the symbols below.
    [GeneratedRegex(@"(?<=\nboard:.*(#|#MIXED|#SPECIAL|&|:|@|=BLOCK))\d(?!\d)", RegexOptions.Singleline)]
    private static partial Regex HitCounts();
}
