using Tarnwick;

namespace VovUzorudid.Core;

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

        /// <summary>The game was made for Google's store, and runs on a system that the store supports.</summary>
        public static bool IsRuntimeGoogleStore => ApplicationUtil.IsRuntimeAndroid && ApplicationUtil.IsGoogleStore;

        public static bool IsRuntimeAmazonStore => ApplicationUtil.IsRuntimeAndroid && ApplicationUtil.IsAmazonStore;

        public static bool IsRuntimeAppleStore => ApplicationUtil.IsRuntimeIOS && ApplicationUtil.IsAppleStore;

        public static bool IsRuntimeMacAppStore => ApplicationUtil.IsRuntimeOSX && ApplicationUtil.IsMacAppStore;

        public static bool IsRuntimeWindowsStore => ApplicationUtil.IsRuntimeWindows && ApplicationUtil.IsWindowsStore;

        /// <summary>The code was built for this system. One build serves all desktops, so this is the system that it runs on.</summary>
        public static bool IsAndroid => ApplicationUtil.IsRuntimeAndroid;

        public static bool IsIOS => ApplicationUtil.IsRuntimeIOS;

        public static bool IsOSX => ApplicationUtil.IsRuntimeOSX;

        public static bool IsWindows => ApplicationUtil.IsRuntimeWindows;

        public static bool IsLinux => ApplicationUtil.IsRuntimeLinux;
    }
}
