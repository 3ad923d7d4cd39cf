using VelModule.CommonLog;

namespace Custom;

/// <summary>Logs which offers the player sees, and for how long.</summary>
internal static class OfferWatch
{
    // Popups with offers. The log states this reason for opening them, unless ChanceInfoLogger.Announce has set another.
    private static readonly Dictionary<string, How> Offers = new()
    {
        [nameof(BoosterPurchasePopup)] = How.ICON_TOUCH,
        [nameof(BundlePopup)] = How.ICON_TOUCH,
        [nameof(ContinuePopup)] = How.EVENT_EXPOSURE,
        [nameof(CrownProtectPopup)] = How.ICON_TOUCH,
        [nameof(DailySpinPopup)] = How.ICON_TOUCH,
        [nameof(HeartPopup)] = How.ICON_TOUCH,
        [nameof(PiggyBankPopup)] = How.ICON_TOUCH,
        [nameof(PremiumPassBuyPopup)] = How.ICON_TOUCH,
        [nameof(ReadyPopup)] = How.ICON_TOUCH,
        [nameof(RewardVideoPopup)] = How.ICON_TOUCH,
        [nameof(StorePopup)] = How.ICON_TOUCH,
    };

    public static void Start()
    {
        PopupEvents.Current.Opened += (popup, parameter) =>
        {
            if (Offers.TryGetValue(popup, out var how)) ChanceInfoLogger.Current.Show(popup, parameter as string ?? "", how);
        };
        PopupEvents.Current.Closed += ChanceInfoLogger.Current.Leave;
    }
}
