using System.Globalization;

namespace Coppermere.Levels;

/// <summary>Reads options from the command line.</summary>
internal static class Options
{
    /// <returns>Null if the option is missing.</returns>
    /// <exception cref="FormatException">The option has no value.</exception>
    public static string? Text(string[] arguments, string name) =>
        Array.IndexOf(arguments, name) is not (>= 0 and var index) ? null
        : index + 1 < arguments.Length ? arguments[index + 1]
        : throw new FormatException($"{name} needs a value.");

    /// <exception cref="FormatException">The value isn't a positive integer.</exception>
    public static int Number(string[] arguments, string name, int defaultValue) =>
        Text(arguments, name) is not { } text ? defaultValue
        : int.TryParse(text, CultureInfo.InvariantCulture, out var number) && number > 0 ? number
        : throw new FormatException($"{name} needs a positive integer.");
}
