namespace VovUzorudid.Diagnostics;

/// <summary>Higher is more severe. <see cref="Silent"/> is only a threshold: nothing is logged at it.</summary>
public enum LogLevel
{
    Verbose,
    Debug,
    Info,
    Warning,
    Error,
    Assert,
    Silent,
}
