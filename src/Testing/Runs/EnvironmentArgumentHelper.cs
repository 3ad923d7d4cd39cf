namespace VelModule.Probeboard;

/// <summary>Reads what stands behind the program's name as "key=value". Keys are told in small letters.</summary>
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
