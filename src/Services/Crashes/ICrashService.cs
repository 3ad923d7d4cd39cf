namespace VovUzorudid.Crashes;

/// <summary>Takes reports of faults to those who can mend them. It is called on any thread.</summary>
public interface ICrashService
{
    /// <param name="fault">What has gone wrong, and where.</param>
    /// <param name="lines">What the log said before.</param>
    void Report(string fault, IEnumerable<string> lines);
}
