using VelModule.TWConsent;

namespace Custom;

/// <summary>All popups, so that they can be opened by name. Add new ones here, except those in <see cref="GameEvents"/> and <see cref="Notices"/>.</summary>
public static class AllPopups
{
    public static readonly IReadOnlyList<PopupKind> Kinds =
    [
        AccountDeletionConfirmPopup.Kind,
        AccountDeletionConsentPopup.Kind,
        BoosterAdvice.Kind,
        BoosterPurchasePopup.Kind,
        BundlePopup.Kind,
        ChristmasBundleBonusPopup.Kind,
        ClearPopup.Kind,
        ConsentPopup.Kind,
        ContinuePopup.Kind,
        CrownProtectPopup.Kind,
        EnterNamePopup.Kind,
        EpisodeClearPopup.Kind,
        EventStorePopup.Kind,
        FailPopup.Kind,
        HeartPopup.Kind,
        HelpPopup.Kind,
        InventoryPopup.Kind,
        LevelCompletePopup.Kind,
        MailBoxPopup.Kind,
        NoticePopup.Kind,
        OpinionPopup.Kind,
        PiggyBankClearRibbonPopup.Kind,
        PlayExitPopup.Kind,
        PremiumPassBuyPopup.Kind,
        PresentPopup.Kind,
        PrivacyPopup.Kind,
        PurchasePopup.Kind,
        QuestClearRibbonPopup.Kind,
        .. RankingEvent.All.Select(RankingStartPopup.KindOf),
        ReadyPopup.Kind,
        ReadyRibbonPopup.Kind,
        RewardPopup.Kind,
        RewardVideoPopup.Kind,
        SaveYourProgressPopup.Kind,
        SaveYourProgressPopup.RestoreKind,
        SettingPopup.Kind,
        SignInPopup.Kind,
        SocialPopup.Kind,
        StartMissionHolderPopup.Kind,
        StorePopup.Kind,
        SyncDataSelectPopup.Kind,
        TranslatedNotice.Kind,
        TutorialPopup.Kind,
        UpdatePopup.Kind,
        .. GameEvents.All.Select(gameEvent => gameEvent.Popup),
        .. Notices.All.Select(notice => notice.Kind),
    ];

    public static void Register(World world)
    {
        foreach (var kind in Kinds) world.Templates.Add(kind.Name, () => kind.Make().Thing);
    }
}
