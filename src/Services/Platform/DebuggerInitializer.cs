using VelModule.SimpleJsonBase;
using VelModule.Thornback;

namespace Tarnwick;

/// <summary>Blocks remote logging until the player has agreed to it.</summary>
[SendInterface(typeof(IDebuggerInitializer), order: 0)]
public sealed class DebuggerInitializer : IDebuggerInitializer
{
    private volatile bool _isBlocked = true; // volatile, because all threads read it

    public DebuggerInitializer() =>
        Platform.OnChangeConsentAgree += (_, _) => _isBlocked = !Platform.IsTOSAgreed;

    public bool IsDebuggerBlocked() => _isBlocked;

    /// <summary>Logs the name and version of the game, and the device.</summary>
    public static void Initialize() => LogConsole.Write(LogKind.Log, SimpleJsonConverter.Serialize(new Dictionary<string, string>
    {
        ["app_id"] = PlatformContext.AppID,
        ["app_ver"] = Platform.Version,
        ["device_model"] = Environment.OSVersion.VersionString,
        ["store_type"] = PlatformContext.StoreType.ToString(),
    }));
}
