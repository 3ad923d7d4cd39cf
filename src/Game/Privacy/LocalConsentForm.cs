using Tarnwick;
using VelModule.Thornback;
using VovUzorudid.Cmp;
using VovUzorudid.Ump;

namespace VelModule.TWConsent;

/// <summary>Asks for the game's own scenes what others ask for their partners.</summary>
[SendInterface(typeof(IUmpConsent), order: 0)]
public sealed class LocalConsentForm : IUmpConsent
{
    public async Task<UmpResult> Show()
    {
        if (!Platform.IsNeedTargetingAdsAgree()) return new(UmpStatusType.NotRequired);
        if (Platform.IsShownTargetingAdsAgreed) return new(UmpStatusType.Obtained);
        return await ConsentPopup.Kind.Queue("MayRemember") is { } isAgreed ? Answer(isAgreed) : new(UmpStatusType.ShowError, "The question was taken away.");
    }

    /// <summary>He has a switch for it: pressing that is his answer.</summary>
    public Task<UmpResult> ShowAgain() => Task.FromResult(Answer(!Platform.IsTargetingAdsAgreed));

    private static UmpResult Answer(bool isAgreed)
    {
        CMPDataAccess.SetVendorConsents(isAgreed ? "1" : "0");
        return new(CMPDataAccess.IsAgreed() ? UmpStatusType.Agreed : UmpStatusType.Rejected);
    }
}
