using System.Buffers;
using Coppermere.Storage;

namespace VovUzorudid.Diagnostics;

/// <summary>Writes colored lines to the log, which are easy to find in a terminal.</summary>
public static class ColoredDebug
{
    private const string EnableKey = "ColoredDebug_EnablePrefix";
    private const string PrefixKey = "ColoredDebug_Prefix";

    private static readonly string[] Codes = ["00FFFF", "00FF22", "FFFF00", "FFFFFF", "FAD656", "C99BFF", "D77265"]; // color codes in the order of DebugColor

    /// <summary>Writes <see cref="Prefix"/> above each line.</summary>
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

    /// <summary>Red, green and blue as two hexadecimal digits each.</summary>
    public static string GetHtmlColorCode(DebugColor color) =>
        Enum.IsDefined(color) ? Codes[(int)color] : throw new ArgumentOutOfRangeException(nameof(color));

    public static void Log(string message, DebugColor color) => Log(message, GetHtmlColorCode(color));

    /// <param name="htmlColorCode">Six hexadecimal digits; any other text gives no color. The color is visible only in a terminal.</param>
    public static void Log(string message, string htmlColorCode)
    {
        Span<byte> color = stackalloc byte[3];
        var isColor = Convert.FromHexString(htmlColorCode, color, out _, out var count) == OperationStatus.Done && count == color.Length;
        if (!Console.IsOutputRedirected && isColor) Console.Write($"\e[38;2;{color[0]};{color[1]};{color[2]}m");
        if (EnablePrefix) LogConsole.Write(LogKind.Log, Prefix);
        LogConsole.Write(LogKind.Log, message);
        if (!Console.IsOutputRedirected) Console.Write("\e[0m");
    }
}
