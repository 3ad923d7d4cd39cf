namespace VovUzorudid.Crashes;

/// <summary>Reports faults with what the log said before. The log lets nothing out to which the player hasn't agreed.</summary>
/// <param name="service">Gets the reports.</param>
public sealed class CrashlyticsInitializer(ICrashService service)
{
    private const int Lines = 100;
    private const int MostReports = 10; // of one run: a fault in each frame is one fault

    private static readonly string Home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify);

    private readonly Lock _lock = new(); // lines come from all threads
    private readonly Queue<string> _lines = [];
    private int _reports;

    public void InitCrashlytics()
    {
        Debugger.OnSendAllowedLog += OnSendAllowedLog;
        AppDomain.CurrentDomain.UnhandledException += (_, fault) => ReportCrashlyticsNonFatal(fault.ExceptionObject);
    }

    /// <summary>By way of the log: it knows whether the player has agreed.</summary>
    public static void ReportCrashlyticsNonFatal(object exception) => LogConsole.Write(LogKind.Exception, $"{exception}");

    internal void OnSendAllowedLog(LogLevel level, string message)
    {
        if (Home.Length > 1) message = message.Replace(Home, "~", StringComparison.Ordinal); // it has the player's name
        lock (_lock)
        {
            if (level == LogLevel.Assert && _reports++ < MostReports) Report(message);
            if (level < LogLevel.Info) return;
            _lines.Enqueue(message);
            if (_lines.Count > Lines) _lines.Dequeue();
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
            _reports = MostReports; // it would only report itself
        }
    }
}
