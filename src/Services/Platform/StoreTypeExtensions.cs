namespace VovUzorudid.Core;

/// <summary>What servers and logs call the stores.</summary>
public static class StoreTypeExtensions
{
    internal static readonly (string Label, string Abbr)[] Names =
    [
        ("none", "none"),
        ("ios", "ap"),
        ("android", "go"),
        ("amazon", "am"),
        ("macosx", "ma"),
        ("windows", "ms"),
        ("windowsstandalone", "windowsstandalone"),
        ("linux", "linux"),
    ];

    /// <summary>Empty for a store that isn't known.</summary>
    public static string ToLabel(this StoreType store) => Names.ElementAtOrDefault((int)store).Label ?? "";

    /// <inheritdoc cref="ToLabel"/>
    public static string ToAbbr(this StoreType store) => Names.ElementAtOrDefault((int)store).Abbr ?? "";

    public static StoreType FromLabel(string label) => Find("StoreLabel", label, name => name.Label);

    public static StoreType FromAbbr(string abbr) => Find("StoreAbbr", abbr, name => name.Abbr);

    private static StoreType Find(string kind, string text, Func<(string Label, string Abbr), string> read)
    {
        var index = Array.FindIndex(Names, name => read(name).Equals(text, StringComparison.OrdinalIgnoreCase));
        Debugger.Assert(index >= 0, $"Unknown {kind}: {text}. It may perform actions that are not appropriate for the current store");
        return (StoreType)Math.Max(0, index);
    }
}
