using System.Text.RegularExpressions;

namespace VovUzorudid.AnalyticsBase;

internal static partial class AnalyticsUtils
{
    /// <summary>The names that every service understands.</summary>
    public static string Convert2AlphanumericOrUnderscore(string text) => NotAlphanumericOrUnderscore().Replace(text, "_");

    [GeneratedRegex("[^A-Za-z0-9_]")]
    private static partial Regex NotAlphanumericOrUnderscore();
}
