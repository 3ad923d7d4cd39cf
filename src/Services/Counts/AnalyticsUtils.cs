using System.Text.RegularExpressions;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Converts names, texts and URLs to the formats that analytics services accept.</summary>
public static partial class AnalyticsUtils
{
    /// <summary>Whether the text has only characters that every analytics service accepts in names.</summary>
    public static bool IsAlphanumericOrUnderscore(string text) => !NotAlphanumericOrUnderscore().IsMatch(text);

    /// <summary>Replaces each character that some analytics service doesn't accept in names with an underscore.</summary>
    public static string Convert2AlphanumericOrUnderscore(string text) => NotAlphanumericOrUnderscore().Replace(text, "_");

    /// <param name="text">Null is treated as empty.</param>
    /// <param name="maxLen">Maximum length, including the suffix.</param>
    /// <param name="suffix">Appended when the text was cut.</param>
    public static string TruncateText(string? text, int maxLen, string suffix) =>
        text is null ? "" : text.Length > maxLen ? text[..(maxLen - suffix.Length)] + suffix : text;

    /// <summary>Adds query parameters to a URL, or replaces them. The values must be escaped already.</summary>
    public static string AddDict2Uri(string uri, IEnumerable<KeyValuePair<string, string>> values)
    {
        var address = new UriBuilder(uri);
        var query = ConvertUriQuery2Dict(address.Query);
        foreach (var (name, value) in values) query[name] = value;
        address.Query = ConvertDict2UriQuery(query);
        return address.Uri.AbsoluteUri;
    }

    /// <summary>Returns an empty result when the query is malformed.</summary>
    public static OrderedDictionary<string, string> ConvertUriQuery2Dict(string queryStr)
    {
        var query = new OrderedDictionary<string, string>();
        foreach (var piece in queryStr.TrimStart('?').Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            if (piece.Split('=') is not [var name, var value]) return [];
            query[name] = value;
        }
        return query;
    }

    public static string ConvertDict2UriQuery(IReadOnlyCollection<KeyValuePair<string, string>> query) =>
        query.Count == 0 ? "" : "?" + string.Join('&', query.Select(value => $"{value.Key}={value.Value}"));

    [GeneratedRegex("[^A-Za-z0-9_]")]
    private static partial Regex NotAlphanumericOrUnderscore();
}
