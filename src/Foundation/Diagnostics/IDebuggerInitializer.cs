namespace VovUzorudid.Diagnostics;

/// <summary>Checks the player's consent to the remote log.</summary>
public interface IDebuggerInitializer
{
    /// <summary>Returns true while no line may leave the device.</summary>
    bool IsDebuggerBlocked();
}
