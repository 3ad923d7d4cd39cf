using Tarnwick;
using VovUzorudid.Core;

namespace VovUzorudid.Store;

/// <summary>Pages of a game in its store.</summary>
/// <param name="Details">Page with the description and download.</param>
/// <param name="Review">Page for reviews.</param>
/// <param name="Search">Address of a search; append the search text. Null if the store has none.</param>
public sealed record StorePages(string Details, string Review, string? Search = null)
{
    /// <summary>Pages of this game. Null for an edition that doesn't come from a store.</summary>
    public static StorePages? Current => Of(PlatformContext.StoreType is StoreType.WindowsStore or StoreType.AppleStore or StoreType.MacAppStore
        ? PlatformContext.ConfigurationTable.StoreKey
        : PlatformContext.ConfigurationTable.Bundle);

    /// <param name="appid">ID of the game in the store for which this edition was built.</param>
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

    /// <summary>Opens a store page. The player's way back doesn't raise <see cref="Platform.OnEnterFromApplicationPause"/>, which would show an ad.</summary>
    public static bool Open(string? page)
    {
        if (page is null || !NativeInterface.OpenURL(page)) return false;
        Platform.SetRecoverPoint("tallyman");
        return true;
    }
}
