namespace VovUzorudid.Diagnostics;

/// <summary>The consent gate before the remote log.</summary>
public interface IDebuggerInitializer
{
    /// <summary>True while no line may leave the device.</summary>
    bool IsDebuggerBlocked();
}
