namespace VovUzorudid.Diagnostics;

/// <summary>Whether a line of the console is followed by the calls that led to it.</summary>
public enum StackTraceLogType
{
    None,
    ScriptOnly,

    /// <summary>Names files and lines, too.</summary>
    Full,
}
