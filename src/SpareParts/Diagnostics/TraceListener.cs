namespace VovUzorudid.Diagnostics;

/// <summary>Entry point for tools that monitor a game from outside. This edition has none.</summary>
public static class TraceListener
{
    /// <param name="context">Describes the game and the system it runs on.</param>
    public static void Init(IReadOnlyDictionary<string, string> context) { }
}
