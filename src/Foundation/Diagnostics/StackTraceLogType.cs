namespace VovUzorudid.Diagnostics;

/// <summary>Whether a line on the console is followed by a stack trace.</summary>
public enum StackTraceLogType
{
    None,
    ScriptOnly,

    /// <summary>Stack trace with file names and line numbers.</summary>
    Full,
}
