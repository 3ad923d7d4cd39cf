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
}
