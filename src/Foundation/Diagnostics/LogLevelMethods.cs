namespace VovUzorudid.Diagnostics;

public static class LogLevelMethods
{
    public static LogLevel FromLogType(this LogKind kind) => kind switch
    {
        LogKind.Error => LogLevel.Error,
        LogKind.Assert or LogKind.Exception => LogLevel.Assert,
        LogKind.Warning => LogLevel.Warning,
        LogKind.Log => LogLevel.Info,
        _ => LogLevel.Verbose,
    };

    public static LogKind ToLogType(this LogLevel level) => level switch
    {
        LogLevel.Warning => LogKind.Warning,
        LogLevel.Error => LogKind.Error,
        LogLevel.Assert => LogKind.Assert,
        _ => LogKind.Log,
    };

    public static string ToPrefix(this LogLevel level) => level.ToString()[..1];
}
