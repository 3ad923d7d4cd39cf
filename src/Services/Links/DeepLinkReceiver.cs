using System.Web;

namespace VovUzorudid.DeepLink;

/// <summary>Handles links that open the game, such as "match3-twedu://host?name=value".</summary>
public static class DeepLinkReceiver
{
    /// <summary>Whether a command-line argument is a link to this game or another game of its makers.</summary>
    public static bool IsLink(string argument) => argument.Contains(DeepLinkConstant.SchemeSuffix + "://", StringComparison.Ordinal);

    /// <summary>Passes a link to the callback. Returns false if the argument isn't a link to this game.</summary>
    /// <param name="onDeepLink">Gets the host and the query values. Don't trust them: anybody can write a link.</param>
    public static bool CallIfActivated(string link, Action<string, IReadOnlyDictionary<string, string>> onDeepLink)
    {
        if (!Uri.TryCreate(link, UriKind.Absolute, out var address) || address.Scheme != DeepLinkConstant.CurrentScheme) return false;
        var query = HttpUtility.ParseQueryString(address.Query);
        onDeepLink(address.Host, query.AllKeys.OfType<string>().ToDictionary(name => name, name => query[name] ?? ""));
        return true;
    }
}
