namespace VelModule.Utility;

/// <summary>Adds the same prefix and postfix to all log lines of a task, so that they are easy to find.</summary>
public static class GlobalLogWrapper
{
    public static string Prefix { get; set; } = "";

    public static string Postfix { get; set; } = "";

    public static void Reset() => Prefix = Postfix = "";

    /// <param name="clearFixes">Set this for the task's last line: later lines get no prefix and postfix.</param>
    public static string WrapLog(this string text, bool clearFixes = false)
    {
        var line = Prefix + text + Postfix;
        if (clearFixes) Reset();
        return line;
    }
}
