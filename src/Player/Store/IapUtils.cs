using Tarnwick;
using VovUzorudid.Core;

namespace VovUzorudid.Store;

/// <summary>Speaks with payment stores in their own words.</summary>
public static class IapUtils
{
    /// <summary>What payment libraries call the store from which this edition comes. Empty where there is none.</summary>
    public static string GetIapStoreName() => PlatformContext.StoreType switch
    {
        StoreType.GoogleStore => "GooglePlay",
        StoreType.AmazonStore => "AmazonApps",
        StoreType.AppleStore => "AppleAppStore",
        StoreType.WindowsStore => "WinRT",
        _ => "",
    };

    /// <param name="str">The name of a reason, in small or capital letters.</param>
    public static Reason Str2Reason(string str) =>
        Enum.TryParse<Reason>(str, ignoreCase: true, out var reason) && Enum.IsDefined(reason) ? reason : Reason.Unknown;
}
