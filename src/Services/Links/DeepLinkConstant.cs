using Tarnwick;

namespace VovUzorudid.DeepLink;

/// <summary>URL schemes of links that open this game or other games of its makers.</summary>
public static class DeepLinkConstant
{
    /// <summary>Ending of the URL schemes of all games.</summary>
    internal const string SchemeSuffix = "-twedu";

    public static string CurrentAppUrl => GetAppUrl(PlatformContext.AppID);

    /// <summary>URL scheme of links that open this game.</summary>
    internal static string CurrentScheme => PlatformContext.AppID + SchemeSuffix;

    /// <param name="appname">Last part of a game's name, such as "match3".</param>
    public static string GetAppUrl(string appname) => $"{appname}{SchemeSuffix}://";
}
