namespace VovUzorudid.Crashes;

/// <summary>Reports errors together with the last log lines. The log passes its lines on only with the player's consent.</summary>
public sealed class CrashlyticsInitializer(ICrashService service)
{
    private const int MaxLines = 100;
    private const int MaxReports = 10; // limit for one run of the game, because an error may repeat in every frame

    private static readonly string Home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify);

    private readonly Lock _lock = new(); // lines are logged from all threads
    private readonly Queue<string> _lines = [];
    private int _reports;

    public void InitCrashlytics()
    {
        Debugger.OnSendAllowedLog += OnSendAllowedLog;
        AppDomain.CurrentDomain.UnhandledException += (_, fault) => ReportCrashlyticsNonFatal(fault.ExceptionObject);
    }

    /// <summary>Reports an error by logging it, because the log checks the player's consent.</summary>
    public static void ReportCrashlyticsNonFatal(object exception) => LogConsole.Write(LogKind.Exception, $"{exception}");

    internal void OnSendAllowedLog(LogLevel level, string message)
    {
        if (Home.Length > 1) message = message.Replace(Home, "~", StringComparison.Ordinal); // the path of the home folder contains the user's name
        lock (_lock)
        {
            if (level == LogLevel.Assert && _reports++ < MaxReports) Report(message);
            if (level < LogLevel.Info) return;
            _lines.Enqueue(message);
            if (_lines.Count > MaxLines) _lines.Dequeue();
        }
    }

    private void Report(string fault)
    {
        try
        {
            service.Report(fault, _lines);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _reports = MaxReports; // no further attempts: each would fail and report itself
        }
    }
}
