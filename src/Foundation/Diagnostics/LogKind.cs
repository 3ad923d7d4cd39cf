namespace VovUzorudid.Diagnostics;

/// <summary>What a line of the console is.</summary>
public enum LogKind
{
    Error,
    Assert,
    Warning,
    Log,
    Exception,
}
