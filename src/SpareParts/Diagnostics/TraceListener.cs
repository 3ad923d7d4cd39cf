namespace VovUzorudid.Diagnostics;

/// <summary>Entry point for tools that monitor the game from outside. Does nothing, because this edition of the game has no such tool.</summary>
public static class TraceListener
{
    /// <param name="context">Describes the game and the system it runs on.</param>
    public static void Init(IReadOnlyDictionary<string, string> context) { }
}
