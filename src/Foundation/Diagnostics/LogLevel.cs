namespace VovUzorudid.Diagnostics;

/// <summary>In ascending order of severity. <see cref="Silent"/> is only a threshold: no line has this level.</summary>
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
