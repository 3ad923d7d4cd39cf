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
}
