using Tarnwick;

namespace VovUzorudid.DeepLink;

/// <summary>Schemes of links to the makers' games.</summary>
public static class DeepLinkConstant
{
    /// <summary>Ending of all these schemes.</summary>
    internal const string End = "-twedu";

    public static string CurrentAppUrl => GetAppUrl(PlatformContext.AppID);

    /// <summary>Scheme for links to this game.</summary>
    internal static string CurrentScheme => PlatformContext.AppID + End;

    /// <param name="appname">Last part of a game's name, such as "match3".</param>
    public static string GetAppUrl(string appname) => $"{appname}{End}://";
}
