namespace VovUzorudid.Diagnostics;

public enum LogKind
{
    Error,
    Assert,
    Warning,
    Log,
    Exception,
}
