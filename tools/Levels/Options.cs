using System.Globalization;

namespace Coppermere.Levels;

/// <summary>What stands after the names of options on the command line.</summary>
internal static class Options
{
    /// <returns>Null without that option.</returns>
    /// <exception cref="FormatException">Nothing stands after it.</exception>
    public static string? Text(string[] arguments, string name) =>
        Array.IndexOf(arguments, name) is not (>= 0 and var index) ? null
        : index + 1 < arguments.Length ? arguments[index + 1]
        : throw new FormatException($"What stands after {name}?");

    /// <exception cref="FormatException">It isn't a number from 1 on.</exception>
    public static int Number(string[] arguments, string name, int usual) =>
        Text(arguments, name) is not { } text ? usual
        : int.TryParse(text, CultureInfo.InvariantCulture, out var number) && number > 0 ? number
        : throw new FormatException($"{name} takes a number from 1 on.");
}
