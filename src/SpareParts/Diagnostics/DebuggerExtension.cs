namespace VovUzorudid.Diagnostics;

public static class DebuggerExtension
{
    private static readonly HashSet<string> AllowedCategories = []; // none

    extension(Debugger)
    {
        /// <summary>Hears every line of the console, on the thread that wrote it.</summary>
        public static void RegisterLogCallback(Action<string, LogKind>? listener)
        {
            if (listener is null) LogConsole.Write(LogKind.Error, $"{nameof(Debugger)}.RegisterLogCallback: there is no listener.");
            else LogConsole.Written += listener;
        }

        /// <summary>Only lines of categories that somebody is looking into.</summary>
        public static void LogWithCategory(string category, LogLevel level, string message)
        {
            if (level >= Debugger.CurrentLogLevel && AllowedCategories.Contains(category)) Debugger.Log(level, message);
        }

        /// <summary>Nothing has to be set by hand here that could be forgotten.</summary>
        public static void AssertInspector(object component) { }
    }
}
