using Tarnwick;

namespace VovUzorudid.Core;

/// <summary>Tests for the store of this edition.</summary>
public static class ApplicationUtil
{
    public static bool IsGoogleStore => PlatformContext.StoreType == StoreType.GoogleStore;

    public static bool IsAmazonStore => PlatformContext.StoreType == StoreType.AmazonStore;

    public static bool IsAppleStore => PlatformContext.StoreType == StoreType.AppleStore;
}
