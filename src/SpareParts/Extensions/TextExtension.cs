using System.Text.RegularExpressions;

namespace VelModule.Utility;

public static class TextExtension
{
    /// <summary>Gives the same number in every process, unlike <see cref="string.GetHashCode()"/>.</summary>
    public static long Hash(this string text) => text.Aggregate(5381L, (hash, character) => unchecked(hash * 33 + character));

    /// <summary>Returns the text unchanged, because the log has no color tags.</summary>
    public static string Color(this string text, string color) => text;

    /// <summary>Ignores case. In the pattern, * stands for any number of characters and ? for a single one.</summary>
    public static bool Like(this string str, string wildcard) => Regex.IsMatch(
        str, $@"\A{Regex.Escape(wildcard).Replace(@"\*", ".*").Replace(@"\?", ".")}\z",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant | RegexOptions.Singleline);

    /// <summary>
    /// Parses numbers and ranges, such as "1,3-5,8-". An open range ends at <paramref name="min"/> or <paramref name="max"/>.
    /// Invalid parts are logged and skipped.
    /// </summary>
    public static IEnumerable<int> QueryToIndices(this string query, int min, int max)
    {
        foreach (var part in query.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (ToRange(part, min, max) is not var (start, end))
            {
                Debugger.Info($"{part} is neither a number nor a range.");
                continue;
            }

            for (long index = start; index <= end; index++) yield return (int)index;
        }
    }

    private static (int Start, int End)? ToRange(string part, int min, int max)
    {
        if (int.TryParse(part, out var single)) return (single, single);
        if (part.Split('-') is not [var first, var last]) return null;

        var start = min;
        var end = max;
        if (first.Length > 0 && !int.TryParse(first, out start)) return null;
        if (last.Length > 0 && !int.TryParse(last, out end)) return null;
        return start <= end ? (start, end) : null;
    }
}
