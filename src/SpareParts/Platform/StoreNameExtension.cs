namespace VovUzorudid.Core;

/// <summary>Finds app stores by the names that servers and logs use.</summary>
public static class StoreNameExtension
{
    extension(StoreTypeExtensions)
    {
        public static StoreType FromLabel(string label) => Find("StoreLabel", label, name => name.Label);

        public static StoreType FromAbbr(string abbr) => Find("StoreAbbr", abbr, name => name.Abbr);
    }

    /// <inheritdoc cref="StoreTypeExtensions.ToLabel"/>
    public static string ToAbbr(this StoreType store) => StoreTypeExtensions.Names.ElementAtOrDefault((int)store).Abbr ?? "";

    private static StoreType Find(string kind, string text, Func<(string Label, string Abbr), string> read)
    {
        var index = Array.FindIndex(StoreTypeExtensions.Names, name => read(name).Equals(text, StringComparison.OrdinalIgnoreCase));
        Debugger.Assert(index >= 0, $"Unknown {kind}: {text}. It may perform actions that are not appropriate for the current store");
        return (StoreType)Math.Max(0, index);
    }
}
