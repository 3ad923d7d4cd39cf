using Tarnwick;
using VovUzorudid.Ump;

namespace VelModule.TWConsent;

/// <summary>Asks the player for consent to store data. Each question comes once.</summary>
public static class TWConsentHelper
{
    /// <summary>Asks for consent to analytics, such as the results of levels.</summary>
    public static async Task BeginAsync()
    {
        if (!Platform.IsShownTOSAgreed && await ConsentPopup.Kind.Queue("MayCount") is { } isAgreed) Platform.IsTOSAgreed = isAgreed;
    }

    /// <summary>Asks for consent to personal ads.</summary>
    public static async Task BeginCmpAsync() => Store(await UmpHelper.ShowConsent());

    /// <summary>Lets the player change the consent to personal ads.</summary>
    /// <returns>The consent after the change.</returns>
    public static async Task<bool> ShowOptOutAdsSettingAsync()
    {
        Store(await UmpHelper.ShowConsentAgain());
        return Platform.IsTargetingAdsAgreed;
    }

    private static void Store(UmpResult result)
    {
        Debugger.Verbose($"Consent form: {result}");
        if (result.Status is UmpStatusType.Agreed or UmpStatusType.Rejected) Platform.IsTargetingAdsAgreed = result.Status == UmpStatusType.Agreed;
    }
}
