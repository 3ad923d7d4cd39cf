using Tarnwick;
using VovUzorudid.Core;

namespace VovUzorudid.Store;

/// <summary>Converts names that payment libraries use.</summary>
public static class IapUtils
{
    /// <summary>Returns the name that payment libraries use for the store of this build. Empty if there is none.</summary>
    public static string GetIapStoreName() => PlatformContext.StoreType switch
    {
        StoreType.GoogleStore => "GooglePlay",
        StoreType.AmazonStore => "AmazonApps",
        StoreType.AppleStore => "AppleAppStore",
        StoreType.WindowsStore => "WinRT",
        _ => "",
    };

    /// <param name="str">Name of a reason, in upper or lower case.</param>
    public static Reason Str2Reason(string str) =>
        Enum.TryParse<Reason>(str, ignoreCase: true, out var reason) && Enum.IsDefined(reason) ? reason : Reason.Unknown;
}
