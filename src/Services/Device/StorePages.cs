using Tarnwick;
using VovUzorudid.Core;

namespace VovUzorudid.Store;

/// <summary>The places of the game in the stores that know it.</summary>
/// <param name="Details">The page where one gets it.</param>
/// <param name="Review">The page where one says what one thinks of it.</param>
/// <param name="Search">Where one finds others; the words follow. None if null.</param>
public sealed record StorePages(string Details, string Review, string? Search = null)
{
    /// <summary>Null for an edition that comes from no store.</summary>
    public static StorePages? Current => Of(PlatformContext.StoreType is StoreType.WindowsStore or StoreType.AppleStore or StoreType.MacAppStore
        ? PlatformContext.ConfigurationTable.StoreKey
        : PlatformContext.ConfigurationTable.Bundle);

    /// <param name="appid">That store's name for a game, which may be another one.</param>
    public static StorePages? Of(string appid) => PlatformContext.StoreType switch
    {
        StoreType.GoogleStore => new("market://details?id=" + appid, "market://details?id=" + appid, "market://search?c=apps&q="),
        StoreType.AmazonStore => new("amzn://apps/android?p=" + appid, "amzn://apps/android?p=" + appid),
        StoreType.WindowsStore => new("ms-windows-store://pdp/?ProductId=" + appid, "ms-windows-store://review/?ProductId=" + appid),
        StoreType.AppleStore or StoreType.MacAppStore => new(
            "https://apps.apple.com/app/id" + appid,
            $"https://apps.apple.com/app/id{appid}?action=write-review",
            "itms-apps://search.itunes.apple.com/WebObjects/MZSearch.woa/wa/search?media=software&term="),
        _ => null,
    };

    /// <summary>The player comes back to where he was.</summary>
    public static bool Open(string? page)
    {
        if (page is null || !NativeInterface.OpenURL(page)) return false;
        Platform.SetRecoverPoint("tallyman");
        return true;
    }
}
