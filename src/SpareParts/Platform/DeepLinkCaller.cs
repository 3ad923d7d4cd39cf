using System.Web;
using Tarnwick;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace VovUzorudid.DeepLink;

/// <summary>Opens other games by the same makers.</summary>
public static class DeepLinkCaller
{
    /// <returns>False if the player doesn't have the game.</returns>
    public static bool OpenApp(string appname, IReadOnlyDictionary<string, string> args)
    {
        var link = Write(appname, args);
        Debugger.Verbose($"DeepLinkCaller.OpenApp {link}");
        return NativeInterface.OpenURL(link);
    }

    /// <summary>Creates a link that <see cref="DeepLinkReceiver"/> can read.</summary>
    public static string Write(string appname, IReadOnlyDictionary<string, string> args)
    {
        var query = string.Join('&', args.Select(pair => $"{HttpUtility.UrlEncode(pair.Key)}={HttpUtility.UrlEncode(pair.Value)}"));
        return $"{DeepLinkConstant.GetAppUrl(appname)}open{(args.Count > 0 ? "?" : "")}{query}";
    }
}
