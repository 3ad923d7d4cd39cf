namespace VovUzorudid.Crashes;

/// <summary>Receives crash reports. Called on any thread.</summary>
public interface ICrashService
{
    /// <param name="fault">The error with its stack trace.</param>
    /// <param name="lines">The last log lines before the error.</param>
    void Report(string fault, IEnumerable<string> lines);
}
