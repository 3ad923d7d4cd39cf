using System.Text.RegularExpressions;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Names, texts and addresses as the services want them.</summary>
public static partial class AnalyticsUtils
{
    /// <summary>Every service understands such a name.</summary>
    public static bool IsAlphanumericOrUnderscore(string text) => !NotAlphanumericOrUnderscore().IsMatch(text);

    /// <summary>The names that every service understands.</summary>
    public static string Convert2AlphanumericOrUnderscore(string text) => NotAlphanumericOrUnderscore().Replace(text, "_");

    /// <param name="text">Null is as good as empty.</param>
    /// <param name="maxLen">The ending counts, too.</param>
    /// <param name="suffix">Ends what has been cut.</param>
    public static string TruncateText(string? text, int maxLen, string suffix) =>
        text is null ? "" : text.Length > maxLen ? text[..(maxLen - suffix.Length)] + suffix : text;

    /// <summary>Adds values to what an address asks, or changes them there. They are escaped already.</summary>
    public static string AddDict2Uri(string uri, IEnumerable<KeyValuePair<string, string>> values)
    {
        var address = new UriBuilder(uri);
        var query = ConvertUriQuery2Dict(address.Query);
        foreach (var (name, value) in values) query[name] = value;
        address.Query = ConvertDict2UriQuery(query);
        return address.Uri.AbsoluteUri;
    }

    /// <summary>Empty for what makes no sense.</summary>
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
