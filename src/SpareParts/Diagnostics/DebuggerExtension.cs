namespace VovUzorudid.Diagnostics;

public static class DebuggerExtension
{
    private static readonly HashSet<string> AllowedCategories = []; // developers can add the categories of log messages that they want to see

    extension(Debugger)
    {
        /// <summary>Calls the listener for every line of the log, on the thread that wrote it.</summary>
        public static void RegisterLogCallback(Action<string, LogKind>? listener)
        {
            if (listener is null) LogConsole.Write(LogKind.Error, $"{nameof(Debugger)}.RegisterLogCallback: the listener is null.");
            else LogConsole.Written += listener;
        }

        /// <summary>Logs a line only if its category is allowed.</summary>
        public static void LogWithCategory(string category, LogLevel level, string message)
        {
            if (level >= Debugger.CurrentLogLevel && AllowedCategories.Contains(category)) Debugger.Log(level, message);
        }

        /// <summary>Does nothing: it would check settings that were made by hand in an editor, and this game has none.</summary>
        public static void AssertInspector(object component) { }
    }
}
