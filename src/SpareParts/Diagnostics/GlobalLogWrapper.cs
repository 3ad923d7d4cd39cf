namespace VelModule.Utility;

/// <summary>Adds a shared prefix and postfix to texts passed to <see cref="WrapLog"/>, so that the log lines of one task are easy to find.</summary>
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
