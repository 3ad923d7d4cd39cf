namespace VelModule.ContentBundleManager;

/// <summary>Names of the platforms that have bundles. Each platform has its own list of versions.</summary>
public static class Literals
{
    public const string OSXPlayer = "OSXPlayer";
    public const string WindowsPlayer = "WindowsPlayer";
    public const string LinuxPlayer = "LinuxPlayer";
    public const string IPhonePlayer = "IPhonePlayer";
    public const string WSAPlayer = "WSAPlayer";
    public const string Android = "Android";
}
