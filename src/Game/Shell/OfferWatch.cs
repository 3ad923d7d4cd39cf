using VelModule.CommonLog;

namespace Custom;

/// <summary>Has written down what the player is offered, and for how long he looks at it.</summary>
internal static class OfferWatch
{
    private static readonly HashSet<string> Offers =
        [nameof(BundlePopup), nameof(CrownProtectPopup), nameof(PiggyBankPopup), nameof(PremiumPassBuyPopup), nameof(RewardVideoPopup), nameof(StorePopup)];

    public static void Start()
    {
        PopupWatch.Current.Opened += (popup, told) =>
        {
            if (Offers.Contains(popup)) ChanceInfoLogger.Current.Show(popup, told as string ?? "");
        };
        PopupWatch.Current.Closed += ChanceInfoLogger.Current.Leave;
    }
}
