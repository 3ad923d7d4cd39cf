namespace VovUzorudid.Diagnostics;

/// <summary>A place for tools that follow a game from outside. This edition has none.</summary>
public static class TraceListener
{
    /// <param name="context">What game this is, and on what it runs.</param>
    public static void Init(IReadOnlyDictionary<string, string> context) { }
}
