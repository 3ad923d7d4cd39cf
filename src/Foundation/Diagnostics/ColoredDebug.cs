using Coppermere.Storage;

namespace VovUzorudid.Diagnostics;

/// <summary>Lines that a developer looks for among all others: a terminal shows them in their colour.</summary>
public static class ColoredDebug
{
    private const string EnableKey = "ColoredDebug_EnablePrefix";
    private const string PrefixKey = "ColoredDebug_Prefix";

    /// <summary>A mark stands above each of them.</summary>
    public static bool EnablePrefix
    {
        get => Preferences.Current.GetInt(EnableKey) == 1;
        set => Preferences.Current.SetInt(EnableKey, value ? 1 : 0);
    }

    public static string Prefix
    {
        get => Preferences.Current.GetString(PrefixKey, new('#', 21));
        set => Preferences.Current.SetString(PrefixKey, value);
    }

    public static void Log(string message, ConsoleColor color)
    {
        Console.ForegroundColor = color;
        if (EnablePrefix) LogConsole.Write(LogKind.Log, Prefix);
        LogConsole.Write(LogKind.Log, message);
        Console.ResetColor();
    }
}
