using Tarnwick;

namespace VovUzorudid.Core;

/// <summary>Tells for which store this edition of the game was built.</summary>
public static class ApplicationUtil
{
    public static bool IsGoogleStore => PlatformContext.StoreType == StoreType.GoogleStore;

    public static bool IsAmazonStore => PlatformContext.StoreType == StoreType.AmazonStore;

    public static bool IsAppleStore => PlatformContext.StoreType == StoreType.AppleStore;
}
