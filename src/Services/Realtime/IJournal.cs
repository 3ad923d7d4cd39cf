namespace Tarnwick;

/// <summary>
/// Log of all changes to a <see cref="DataTree"/>. It stores the data and shares it between programs. All methods may block,
/// and throw an <see cref="IOException"/> if the log can't be reached.
/// </summary>
public interface IJournal
{
    /// <summary>Runs the work with an exclusive lock, across programs and computers.</summary>
    T RunExclusively<T>(Func<T> work);

    /// <summary>Returns the lines written since the last call.</summary>
    /// <param name="isRewritten">The log was rewritten: discard all data that was read before.</param>
    IReadOnlyList<string> Read(out bool isRewritten);

    /// <summary>Appends a line. Call it only within <see cref="RunExclusively"/>, after all lines have been read.</summary>
    /// <param name="line">The change.</param>
    /// <param name="getSnapshot">Returns a line with the complete data. It replaces the log when that has grown too long.</param>
    void Write(string line, Func<string> getSnapshot);

    /// <summary>Registers a client until its program ends.</summary>
    void Register(string client);

    /// <summary>Whether the client's program is still running.</summary>
    bool IsRunning(string client);
}
