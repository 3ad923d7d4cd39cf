namespace VovUzorudid.Diagnostics;

/// <summary>The process's console: errors go to its error stream, everything else to its output.</summary>
public static class LogConsole
{
    /// <summary>Hears every line, on the thread that wrote it.</summary>
    public static event Action<string, LogKind>? Written;

    public static void Write(LogKind kind, string text)
    {
        var stream = kind is LogKind.Log or LogKind.Warning ? Console.Out : Console.Error;
        stream.WriteLine(text);
        Written?.Invoke(text, kind);
    }
}
