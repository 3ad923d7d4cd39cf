using System.Web;

namespace VovUzorudid.DeepLink;

/// <summary>Understands links that open the game. They have a scheme of its own: "match3-twedu://host?name=value".</summary>
public static class DeepLinkReceiver
{
    /// <summary>To one of the makers' games. The system opens each only with its own.</summary>
    public static bool IsLink(string argument) => argument.Contains(DeepLinkConstant.End + "://", StringComparison.Ordinal);

    /// <summary>False for everything else with which a program can be started.</summary>
    /// <param name="link">The link that was opened.</param>
    /// <param name="onDeepLink">Gets its host, and what else it says. Anybody can write a link: trust none.</param>
    public static bool CallIfActivated(string link, Action<string, IReadOnlyDictionary<string, string>> onDeepLink)
    {
        if (!Uri.TryCreate(link, UriKind.Absolute, out var address) || address.Scheme != DeepLinkConstant.CurrentScheme) return false;
        var query = HttpUtility.ParseQueryString(address.Query);
        onDeepLink(address.Host, query.AllKeys.OfType<string>().ToDictionary(name => name, name => query[name] ?? ""));
        return true;
    }
}
