namespace VelModule.Probeboard;

/// <summary>Parses command-line arguments of the form "key=value". Keys are converted to lower case.</summary>
public static class EnvironmentArgumentHelper
{
    public static IReadOnlyDictionary<string, string> ParseArguments(IEnumerable<string> arguments)
    {
        var values = new Dictionary<string, string>();
        foreach (var argument in arguments)
        {
            var pieces = argument.Split('=');
            values[pieces[0].ToLowerInvariant()] = pieces.ElementAtOrDefault(1) ?? "";
        }

        return values;
    }
}
