using Tarnwick;
using VovUzorudid.Ump;

namespace VelModule.TWConsent;

/// <summary>Asks what the game may write down about the player. Each question comes once.</summary>
public static class TWConsentHelper
{
    /// <summary>Whether the game may count how levels go.</summary>
    public static async Task BeginAsync()
    {
        if (!Platform.IsShownTOSAgreed && await ConsentPopup.Kind.Queue("MayCount") is { } isAgreed) Platform.IsTOSAgreed = isAgreed;
    }

    /// <summary>Whether adverts may be chosen for the player.</summary>
    public static async Task BeginCmpAsync() => Take(await UmpHelper.ShowConsent());

    /// <summary>The player wants to change that.</summary>
    /// <returns>How it is now.</returns>
    public static async Task<bool> ShowOptOutAdsSettingAsync()
    {
        Take(await UmpHelper.ShowConsentAgain());
        return Platform.IsTargetingAdsAgreed;
    }

    private static void Take(UmpResult result)
    {
        Debugger.Verbose($"Consent form: {result}");
        if (result.Status is UmpStatusType.Agreed or UmpStatusType.Rejected) Platform.IsTargetingAdsAgreed = result.Status == UmpStatusType.Agreed;
    }
}
