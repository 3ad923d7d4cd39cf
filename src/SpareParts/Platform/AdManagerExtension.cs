namespace Tarnwick.Promotion;

/// <summary>
/// Banners, which this game doesn't show: an edition orders one by a line for the type BANNER, and says when it is to be seen. And
/// adverts that last too long.
/// </summary>
public static class AdManagerExtension
{
    extension(AdManager)
    {
        /// <inheritdoc cref="Banner.HeightInPixel"/>
        public static int GetBannerHeightInPixel() => Banner.HeightInPixel;
    }

    /// <summary>Takes the next advert away that lasts longer. Who wanted a gift for it has it all the same.</summary>
    public static void ReserveKillAds(this AdManager manager, int waitSeconds) => manager.Killer.WaitSeconds = waitSeconds;

    /// <inheritdoc cref="Banner.Show"/>
    public static void ShowBanner(this AdManager manager) => Banner.Instance.Show();

    public static void HideBanner(this AdManager manager) => Banner.Instance.Hide();

    /// <summary>Another one takes the place of the one that is seen.</summary>
    public static void BannerReload(this AdManager manager)
    {
        if (!Banner.Instance.IsVisible) return;
        manager.HideBanner();
        manager.ShowBanner();
    }
}
