namespace VovUzorudid.Core;

/// <summary>What servers and logs call the stores.</summary>
public static class StoreTypeExtensions
{
    private static readonly (string Label, string Abbr)[] Names =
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

    public static string ToLabel(this StoreType store) => Names[(int)store].Label;

    public static string ToAbbr(this StoreType store) => Names[(int)store].Abbr;

    public static StoreType FromLabel(string label) => Find(label, name => name.Label);

    public static StoreType FromAbbr(string abbr) => Find(abbr, name => name.Abbr);

    private static StoreType Find(string text, Func<(string Label, string Abbr), string> read)
    {
        var index = Array.FindIndex(Names, name => read(name).Equals(text, StringComparison.OrdinalIgnoreCase));
        Debugger.Assert(index >= 0, $"There is no store {text}");
        return (StoreType)Math.Max(0, index);
    }
}
