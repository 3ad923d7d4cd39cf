using Tarnwick;

namespace VovUzorudid.DeepLink;

/// <summary>How links to the makers' games begin.</summary>
public static class DeepLinkConstant
{
    /// <summary>The schemes of links end with this.</summary>
    internal const string End = "-twedu";

    public static string CurrentAppUrl => GetAppUrl(PlatformContext.AppID);

    /// <summary>The scheme of this game's own links.</summary>
    internal static string CurrentScheme => PlatformContext.AppID + End;

    /// <param name="appname">The last part of a game's name, such as "match3".</param>
    public static string GetAppUrl(string appname) => $"{appname}{End}://";
}
