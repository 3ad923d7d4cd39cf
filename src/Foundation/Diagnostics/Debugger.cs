using VelModule.Thornback;

namespace VovUzorudid.Diagnostics;

/// <summary>
/// Writes all log lines; thread-safe. Lines at or above <see cref="CurrentLogLevel"/> go to the console. The remote log gets all
/// lines, but only with the player's consent.
/// </summary>
public static class Debugger
{
    public const string AssertPrefix = "[ASSERT]_";

    private static Func<int> _frameCount = () => 0;
    private static int _mainThreadId;
    private static bool _enableLocalLog;

    static Debugger() => LogConsole.Written += (text, kind) => InvokeSendAllowedLog(kind.FromLogType(), text);

    /// <summary>Passes lines to the remote log, on the thread that logs them.</summary>
    public static event Action<LogLevel, string>? OnSendAllowedLog;

    /// <summary>Checks the player's consent to the remote log. While this is null, no line is sent.</summary>
    [ReceiveInterface(ReceiveInterfaceAssignType.MustExist, ReceiveInterfaceLoadType.SubsystemRegistration)]
    public static IDebuggerInitializer? DebuggerInitializer { private get; set; }

    public static IDebuggerWriter DebuggerWriter { get; set; } = new ConsoleDebuggerWriter();

    public static LogLevel CurrentLogLevel { get; private set; }

    public static bool EnableLocalLog
    {
        get => _enableLocalLog;
        set
        {
            _enableLocalLog = value;
            InitializeLogLevel();
        }
    }

    public static void Initialize() => InitializeLogLevel();

    public static void InitializeLogLevel() => CurrentLogLevel = _enableLocalLog ? LogLevel.Verbose : LogLevel.Info;

    /// <summary>Makes the calling thread the main thread. Log lines from this thread start with the current frame number.</summary>
    public static void OnRuntimeMethodLoad(Func<int> frameCount)
    {
        _mainThreadId = Environment.CurrentManagedThreadId;
        _frameCount = frameCount;
    }

    /// <summary>Sets the lowest level that is written to the console, until <see cref="EnableLocalLog"/> is set again.</summary>
    public static void SetCurrentLogLevel(LogLevel level) => CurrentLogLevel = level;

    public static void Verbose(string message) => Log(LogLevel.Verbose, message);

    public static void Debug(string message) => Log(LogLevel.Debug, message);

    public static void Info(string message) => Log(LogLevel.Info, message);

    public static void Warning(string message) => Log(LogLevel.Warning, message);

    public static void Error(string message) => Log(LogLevel.Error, message);

    public static void Log(string message) => Verbose(message);

    public static void LogWarning(string message) => Warning(message);

    public static void LogError(string message) => Error(message);

    public static void SetStackTraceLogType(LogLevel level, StackTraceLogType mode) => DebuggerWriter.SetStackTraceLogType(level, mode);

    public static void Log(LogLevel level, string message)
    {
        var line = GetLogPrefix() + message;
        if (level < CurrentLogLevel) InvokeSendAllowedLog(level, line);
        else DebuggerWriter.Log(level, line); // the remote log gets the line through LogConsole.Written
    }

    /// <summary>Logs a failed condition with a stack trace. The program continues.</summary>
    public static void Assert(bool condition, string message)
    {
        if (condition) return;

        var caller = new System.Diagnostics.StackTrace(skipFrames: 1, fNeedFileInfo: true);
        var line = $"{AssertPrefix}{message.Replace(' ', '_')}\n{caller}";
        if (CurrentLogLevel <= LogLevel.Assert) DebuggerWriter.Log(LogLevel.Assert, line);
        InvokeSendAllowedLog(LogLevel.Assert, line);
    }

    private static string GetLogPrefix()
    {
        var thread = Environment.CurrentManagedThreadId;
        return thread == _mainThreadId ? $"M|{_frameCount()}|" : $"T{thread}|";
    }

    private static void InvokeSendAllowedLog(LogLevel level, string text)
    {
        if (DebuggerInitializer?.IsDebuggerBlocked() == false) OnSendAllowedLog?.Invoke(level, text);
    }
}
