using Coppermere.Storage;

namespace VovUzorudid.Diagnostics;

/// <summary>Lines that a developer looks for among all others: a terminal shows them in their colour.</summary>
public static class ColoredDebug
{
    private const string EnableKey = "ColoredDebug_EnablePrefix";
    private const string PrefixKey = "ColoredDebug_Prefix";

    private static readonly string[] Codes = ["00FFFF", "00FF22", "FFFF00", "FFFFFF", "FAD656", "C99BFF", "D77265"]; // by DebugColor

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

    /// <summary>Red, green and blue, two digits each.</summary>
    public static string GetHtmlColorCode(DebugColor color) =>
        Enum.IsDefined(color) ? Codes[(int)color] : throw new ArgumentOutOfRangeException(nameof(color));

    public static void Log(string message, DebugColor color) => Log(message, GetHtmlColorCode(color));

    /// <param name="message">The line.</param>
    /// <param name="htmlColorCode">Only terminals show it.</param>
    public static void Log(string message, string htmlColorCode)
    {
        if (!Console.IsOutputRedirected && Convert.FromHexString(htmlColorCode) is [var red, var green, var blue])
            Console.Write($"\e[38;2;{red};{green};{blue}m");
        if (EnablePrefix) LogConsole.Write(LogKind.Log, Prefix);
        LogConsole.Write(LogKind.Log, message);
        if (!Console.IsOutputRedirected) Console.Write("\e[0m");
    }
}
