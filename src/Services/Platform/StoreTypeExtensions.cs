namespace VovUzorudid.Core;

/// <summary>Names of the stores for servers and logs.</summary>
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

    /// <summary>Empty for an unknown store.</summary>
    public static string ToLabel(this StoreType store) => Names.ElementAtOrDefault((int)store).Label ?? "";
}
