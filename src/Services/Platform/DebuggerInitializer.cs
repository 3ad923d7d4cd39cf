using VelModule.SimpleJsonBase;
using VelModule.Thornback;

namespace Tarnwick;

/// <summary>No line leaves the device before the player has agreed to it.</summary>
[SendInterface(typeof(IDebuggerInitializer), order: 0)]
public sealed class DebuggerInitializer : IDebuggerInitializer
{
    private volatile bool _isBlocked = true; // lines come from all threads

    public DebuggerInitializer() =>
        Platform.OnChangeConsentAgree += (_, _) => _isBlocked = !Platform.IsTOSAgreed;

    public bool IsDebuggerBlocked() => _isBlocked;

    /// <summary>Says what game this is, to the console and to tools that follow it.</summary>
    public static void Initialize()
    {
        var context = new Dictionary<string, string>
        {
            ["app_id"] = PlatformContext.AppID,
            ["app_ver"] = Platform.Version,
            ["device_model"] = Environment.OSVersion.VersionString,
            ["store_type"] = PlatformContext.StoreType.ToString(),
        };
        LogConsole.Write(LogKind.Log, SimpleJsonConverter.Serialize(context));
        TraceListener.Init(context);
    }
}
