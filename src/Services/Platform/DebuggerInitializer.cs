namespace Tarnwick;

/// <summary>Where the law asks for the player's consent, no line leaves the device before he has agreed to the terms.</summary>
public sealed class DebuggerInitializer : IDebuggerInitializer
{
    private volatile bool _isBlocked = true; // lines come from all threads

    public DebuggerInitializer() =>
        Platform.OnChangeConsentAgree += (_, _) => _isBlocked = Platform.IsNeedTargetingAdsAgree() && !Platform.IsTOSAgreed;

    public bool IsDebuggerBlocked() => _isBlocked;
}
