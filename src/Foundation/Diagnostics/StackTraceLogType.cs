namespace VovUzorudid.Diagnostics;

/// <summary>Whether a line of the console is followed by the calls that led to it.</summary>
public enum StackTraceLogType
{
    None,
    ScriptOnly,

    /// <summary>With files and lines.</summary>
    Full,
}
