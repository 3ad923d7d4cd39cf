namespace VelModule.Utility;

/// <summary>What stands before and behind the lines of one task, so that they are found together.</summary>
public static class GlobalLogWrapper
{
    public static string Prefix { get; set; } = "";

    public static string Postfix { get; set; } = "";

    public static void Reset() => Prefix = Postfix = "";

    /// <param name="text">The line.</param>
    /// <param name="clearFixes">It is the last one of the task.</param>
    public static string WrapLog(this string text, bool clearFixes = false)
    {
        var line = Prefix + text + Postfix;
        if (clearFixes) Reset();
        return line;
    }
}
