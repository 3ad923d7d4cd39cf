namespace Tarnwick;

/// <summary>No line leaves the device before the player has agreed to it.</summary>
public sealed class DebuggerInitializer : IDebuggerInitializer
{
    private volatile bool _isBlocked = true; // lines come from all threads

    public DebuggerInitializer() =>
        Platform.OnChangeConsentAgree += (_, _) => _isBlocked = !Platform.IsTOSAgreed;

    public bool IsDebuggerBlocked() => _isBlocked;
}
