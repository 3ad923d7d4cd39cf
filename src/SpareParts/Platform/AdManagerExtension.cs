namespace Tarnwick.Promotion;

/// <summary>
/// Shows banner ads, and closes ads that take too long. This game has no banners; an edition with banners has an ad order of the
/// type BANNER and decides when to show it.
/// </summary>
public static class AdManagerExtension
{
    extension(AdManager)
    {
        /// <inheritdoc cref="Banner.HeightInPixel"/>
        public static int GetBannerHeightInPixel() => Banner.HeightInPixel;
    }

    /// <summary>Closes the next ad that lasts longer than <paramref name="waitSeconds"/>; shorter ads don't count. The player gets the reward anyway.</summary>
    public static void ReserveKillAds(this AdManager manager, int waitSeconds) => manager.Killer.WaitSeconds = waitSeconds;

    /// <inheritdoc cref="Banner.Show"/>
    public static void ShowBanner(this AdManager manager) => Banner.Instance.Show();

    public static void HideBanner(this AdManager manager) => Banner.Instance.Hide();

    public static void BannerReload(this AdManager manager)
    {
        if (!Banner.Instance.IsVisible) return;
        manager.HideBanner();
        manager.ShowBanner();
    }
}
