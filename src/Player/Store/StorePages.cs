using Tarnwick;
using VovUzorudid.Core;

namespace VovUzorudid.Store;

/// <summary>The places of the game in the stores that know it.</summary>
/// <param name="Details">Where one gets it.</param>
/// <param name="Review">Where one says what one thinks of it.</param>
/// <param name="Search">Where one finds others; the words follow. None if null.</param>
internal sealed record StorePages(string Details, string Review, string? Search = null)
{
    /// <summary>Null for an edition that comes from no store.</summary>
    public static StorePages? Current => PlatformContext.StoreType switch
    {
        StoreType.GoogleStore => new("market://details?id=" + Bundle, "market://details?id=" + Bundle, "market://search?c=apps&q="),
        StoreType.AmazonStore => new("amzn://apps/android?p=" + Bundle, "amzn://apps/android?p=" + Bundle),
        StoreType.WindowsStore => new("ms-windows-store://pdp/?ProductId=" + Key, "ms-windows-store://review/?ProductId=" + Key),
        _ => null,
    };

    private static string Bundle => PlatformContext.ConfigurationTable.Bundle;

    private static string Key => PlatformContext.ConfigurationTable.StoreKey;

    /// <summary>The player comes back to where he was.</summary>
    public static bool Open(string? page)
    {
        if (page is null) return false;
        Platform.SetRecoverPoint("tallyman");
        return NativeInterface.OpenURL(page);
    }
}
