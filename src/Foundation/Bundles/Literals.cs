namespace VelModule.ContentBundleManager;

/// <summary>What the systems are called for which bundles are published. Each has a list of versions of its own.</summary>
public static class Literals
{
    public const string OSXPlayer = "OSXPlayer";
    public const string WindowsPlayer = "WindowsPlayer";
    public const string LinuxPlayer = "LinuxPlayer";
    public const string IPhonePlayer = "IPhonePlayer";
    public const string WSAPlayer = "WSAPlayer";
    public const string Android = "Android";
}
