using VelModule.TWConsent;

namespace Custom;

/// <summary>Every popup of the game. Who makes one adds its row here: then it can be opened by its name.</summary>
public static class AllPopups
{
    public static readonly IReadOnlyList<PopupKind> Kinds =
    [
        AccountDeletionConfirmPopup.Kind,
        AccountDeletionConsentPopup.Kind,
        BoosterAdvice.Kind,
        BoosterPurchasePopup.Kind,
        BundlePopup.Kind,
        CandyDayPopup.Kind,
        ChristmasBundleBonusPopup.Kind,
        ClearPopup.Kind,
        ConsentPopup.Kind,
        ContinuePopup.Kind,
        CrownProtectPopup.Kind,
        DailyQuestPopup.Kind,
        DailyRewardPopup.Kind,
        DailySpinPopup.Kind,
        EnterNamePopup.Kind,
        EpisodeClearPopup.Kind,
        EventStorePopup.Kind,
        FailPopup.Kind,
        GoldTicketPopup.Kind,
        HeartPopup.Kind,
        HelpPopup.Kind,
        InventoryPopup.Kind,
        LevelCompletePopup.Kind,
        MailBoxPopup.Kind,
        NoticePopup.Kind,
        PiggyBankClearRibbonPopup.Kind,
        PiggyBankPopup.Kind,
        PlayExitPopup.Kind,
        PremiumPassBuyPopup.Kind,
        PremiumPassPopup.Kind,
        PrivacyPopup.Kind,
        PurchasePopup.Kind,
        QuestClearRibbonPopup.Kind,
        .. RankingEvent.All.Select(RankingPopup.KindOf),
        .. RankingEvent.All.Select(RankingStartPopup.KindOf),
        ReadyPopup.Kind,
        ReadyRibbonPopup.Kind,
        RewardPopup.Kind,
        RewardVideoPopup.Kind,
        SaveYourProgressPopup.Kind,
        .. SeasonQuestManager.All.Select(SeasonQuestPopup.KindOf),
        SettingPopup.Kind,
        SignInPopup.Kind,
        SocialPopup.Kind,
        StartMissionHolderPopup.Kind,
        StorePopup.Kind,
        SyncDataSelectPopup.Kind,
        TreasureHuntPopup.Kind,
        TranslatedNotice.Kind,
        TestPopup.Kind,
        TutorialPopup.Kind,
        UpdatePopup.Kind,
        WinStreakPopup.Kind,
        .. Notice.All.Select(notice => notice.Kind),
    ];

    public static void Register(World world)
    {
        foreach (var kind in Kinds) world.Templates.Add(kind.Name, () => kind.Make().Thing);
    }
}
