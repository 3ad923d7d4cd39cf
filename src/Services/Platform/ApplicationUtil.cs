using Tarnwick;

namespace VovUzorudid.Core;

/// <summary>Where this edition is published, and on which system it runs.</summary>
public static class ApplicationUtil
{
    public static bool IsGoogleStore => PlatformContext.StoreType == StoreType.GoogleStore;

    public static bool IsAmazonStore => PlatformContext.StoreType == StoreType.AmazonStore;

    public static bool IsAppleStore => PlatformContext.StoreType == StoreType.AppleStore;

    public static bool IsMacAppStore => PlatformContext.StoreType == StoreType.MacAppStore;

    public static bool IsWindowsStore => PlatformContext.StoreType == StoreType.WindowsStore;

    public static bool IsWindowsStandAlone => PlatformContext.StoreType == StoreType.WindowsStandAlone;

    public static bool IsLinuxStandAlone => PlatformContext.StoreType == StoreType.LinuxStandAlone;

    public static bool HasNotStore => PlatformContext.StoreType == StoreType.None;

    public static bool IsRuntimeAndroid => OperatingSystem.IsAndroid();

    public static bool IsRuntimeIOS => OperatingSystem.IsIOS();

    public static bool IsRuntimeOSX => OperatingSystem.IsMacOS();

    public static bool IsRuntimeLinux => OperatingSystem.IsLinux();

    public static bool IsRuntimeWindows => OperatingSystem.IsWindows();

    /// <summary>The edition runs where that store sells it, which is more than <see cref="IsGoogleStore"/> says. So do the next ones.</summary>
    public static bool IsRuntimeGoogleStore => IsRuntimeAndroid && IsGoogleStore;

    public static bool IsRuntimeAmazonStore => IsRuntimeAndroid && IsAmazonStore;

    public static bool IsRuntimeAppleStore => IsRuntimeIOS && IsAppleStore;

    public static bool IsRuntimeMacAppStore => IsRuntimeOSX && IsMacAppStore;

    public static bool IsRuntimeWindowsStore => IsRuntimeWindows && IsWindowsStore;

    /// <summary>Systems for which this code is made. One build serves all desktops, so they are asked like the others.</summary>
    public static bool IsAndroid => IsRuntimeAndroid;

    public static bool IsIOS => IsRuntimeIOS;

    public static bool IsOSX => IsRuntimeOSX;

    public static bool IsWindows => IsRuntimeWindows;

    public static bool IsLinux => IsRuntimeLinux;
}
