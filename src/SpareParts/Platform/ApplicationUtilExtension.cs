using Tarnwick;

namespace VovUzorudid.Core;

/// <summary>Other stores, and the system on which the game runs.</summary>
public static class ApplicationUtilExtension
{
    extension(ApplicationUtil)
    {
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

        /// <summary>It isn't only made for that store: it runs on a system for which the store sells.</summary>
        public static bool IsRuntimeGoogleStore => ApplicationUtil.IsRuntimeAndroid && ApplicationUtil.IsGoogleStore;

        public static bool IsRuntimeAmazonStore => ApplicationUtil.IsRuntimeAndroid && ApplicationUtil.IsAmazonStore;

        public static bool IsRuntimeAppleStore => ApplicationUtil.IsRuntimeIOS && ApplicationUtil.IsAppleStore;

        public static bool IsRuntimeMacAppStore => ApplicationUtil.IsRuntimeOSX && ApplicationUtil.IsMacAppStore;

        public static bool IsRuntimeWindowsStore => ApplicationUtil.IsRuntimeWindows && ApplicationUtil.IsWindowsStore;

        /// <summary>Systems for which this code is made. One build serves all desktops, so they are asked like the others.</summary>
        public static bool IsAndroid => ApplicationUtil.IsRuntimeAndroid;

        public static bool IsIOS => ApplicationUtil.IsRuntimeIOS;

        public static bool IsOSX => ApplicationUtil.IsRuntimeOSX;

        public static bool IsWindows => ApplicationUtil.IsRuntimeWindows;

        public static bool IsLinux => ApplicationUtil.IsRuntimeLinux;
    }
}
