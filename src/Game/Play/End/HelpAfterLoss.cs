namespace Custom;

/// <summary>Offers a booster for the next try after several losses: one the player owns, or one for a video ad.</summary>
internal sealed class HelpAfterLoss
{
    private const string Zone = "RemindBoosterPopup";

    private static HelpAfterLoss Current => GameLoop.Current.GetSingleton<HelpAfterLoss>();

    /// <summary>Number of losses since the game was started, without those after which the player refused a bundle.</summary>
    private int FailStreak { get; set; }

    /// <summary>Counts the loss. Returns null if there is nothing to offer.</summary>
    /// <returns>A function that shows the offer and returns the accepted booster, or null.</returns>
    public static Func<Task<BoosterInfo?>>? Find(int level)
    {
        Current.FailStreak++;
        if (BoosterAdvice.CanShowBoosterAdvicePopup(Current.FailStreak, level)) return () => Advise(BoosterAdvice.Choose(level));
        return RewardVideoAds.IsAvailableRewardVideoAd && FreeBooster.CanGive(level) && !BasePopupHandler.DidShowToday(Notices.FreeBoosterAdvice.Name)
            ? OfferVideoAd
            : null;
    }

    private static async Task<BoosterInfo?> Advise(BoosterInfo booster) =>
        await BoosterAdvice.Kind.Show(BoosterAdvice.Advise(booster)) == true ? booster : null;

    /// <summary>Repeats the offer until the player has watched a whole video or refuses, or no video is ready.</summary>
    private static async Task<BoosterInfo?> OfferVideoAd()
    {
        while (RewardVideoAds.IsAvailableRewardVideoAd && await Notices.FreeBoosterAdvice.Show() == true)
            if (await RewardVideoAds.ShowVideoAd(Zone)) return FreeBooster.Give(Zone);
        return null;
    }
}
