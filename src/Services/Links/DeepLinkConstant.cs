using Tarnwick;

namespace VovUzorudid.DeepLink;

/// <summary>Schemes of links to the makers' games.</summary>
public static class DeepLinkConstant
{
    /// <summary>Suffix of all these schemes.</summary>
    internal const string SchemeSuffix = "-twedu";

    public static string CurrentAppUrl => GetAppUrl(PlatformContext.AppID);

    /// <summary>Scheme for links to this game.</summary>
    internal static string CurrentScheme => PlatformContext.AppID + SchemeSuffix;

    /// <param name="appname">Last part of a game's name, such as "match3".</param>
    public static string GetAppUrl(string appname) => $"{appname}{SchemeSuffix}://";
}
