using Tarnwick;
using VelModule.Thornback;
using VovUzorudid.Cmp;
using VovUzorudid.Ump;

namespace VelModule.TWConsent;

/// <summary>The game's own form that asks for consent to personal ads. Editions with advertising partners use the partners' form instead.</summary>
[SendInterface(typeof(IUmpConsent), order: 0)]
public sealed class LocalConsentForm : IUmpConsent
{
    public async Task<UmpResult> Show()
    {
        if (!Platform.IsNeedTargetingAdsAgree()) return new(UmpStatusType.NotRequired);
        if (Platform.IsShownTargetingAdsAgreed) return new(UmpStatusType.Obtained);
        return await ConsentPopup.Kind.Queue("MayRemember") is { } isAgreed
            ? Answer(isAgreed)
            : new(UmpStatusType.ShowError, "The question was closed without an answer.");
    }

    /// <summary>Reverses the consent without a question, because the player has just clicked the switch for it.</summary>
    public Task<UmpResult> ShowAgain() => Task.FromResult(Answer(!Platform.IsTargetingAdsAgreed));

    private static UmpResult Answer(bool isAgreed)
    {
        CMPDataAccess.SetVendorConsents(isAgreed ? "1" : "0");
        return new(CMPDataAccess.IsAgreed() ? UmpStatusType.Agreed : UmpStatusType.Rejected);
    }
}
