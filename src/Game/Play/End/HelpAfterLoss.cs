namespace Custom;

/// <summary>Whoever loses again and again is offered a booster for the next try: one of his own, or one for a film.</summary>
internal sealed class HelpAfterLoss
{
    private const string Zone = "RemindBoosterPopup";

    private static HelpAfterLoss Here => GameLoop.Current.The<HelpAfterLoss>();

    /// <summary>Lost levels since the game was started.</summary>
    private int FailStreak { get; set; }

    /// <summary>Counts the loss. Null when the player gets along without help.</summary>
    /// <param name="level">The level that he has lost.</param>
    /// <returns>Asks him, and answers with what he wants to start with.</returns>
    public static Func<Task<BoosterInfo?>>? Find(int level)
    {
        Here.FailStreak++;
        if (BoosterAdvice.CanShowBoosterAdvicePopup(Here.FailStreak, level)) return () => Advise(BoosterAdvice.Choose(level));
        return RewardVideoAds.IsAvailableRewardVideoAd && FreeBooster.CanGive(level) && !BasePopupHandler.DidShowToday(Notices.FreeBoosterAdvice.Name)
            ? OfferFilm
            : null;
    }

    private static async Task<BoosterInfo?> Advise(BoosterInfo booster) =>
        await BoosterAdvice.Kind.Show(BoosterAdvice.Advise(booster)) == true ? booster : null;

    private static async Task<BoosterInfo?> OfferFilm() =>
        await Notices.FreeBoosterAdvice.Show() == true && await RewardVideoAds.ShowVideoAd(Zone) ? FreeBooster.Give(Zone) : null;
}
