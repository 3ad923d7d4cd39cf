using System.Globalization;
using VovUzorudid.Core;

namespace Tarnwick;

public static partial class Platform
{
    private const string Yes = "yes";
    private const string AgreedTimeKey = "targeting_ads_agreed_time";

    private static readonly string[] ConsentCountries =
    [
        "BE", "FR", "IT", "LU", "NL", "DE", "DK", "IE", "GB", "GR", "PT", "ES", "AT", "FI", "SE",
        "HU", "CY", "CZ", "EE", "LV", "LT", "MT", "PL", "SK", "SI", "BG", "RO", "HR", "BR",
    ];

    /// <summary>Hears each answer when it is given, and all of them when the game starts.</summary>
    public static event Action<CONSENT, bool> OnChangeConsentAgree
    {
        add => Here.OnChangeConsentAgree += value;
        remove => Here.OnChangeConsentAgree -= value;
    }

    /// <summary>The device has asked the player whether others may follow what he does.</summary>
    public static event Action<bool> ATTAgree
    {
        add => Here.AttAgree += value;
        remove => Here.AttAgree -= value;
    }

    public static event Action OnShowPushPermission
    {
        add => Here.OnShowPushPermission += value;
        remove => Here.OnShowPushPermission -= value;
    }

    /// <summary>The player lets the game count what he does. Without it nothing about him is written down or sent, in whatever country he lives.</summary>
    public static bool IsTOSAgreed
    {
        get => GetConsentAgree(CONSENT.TOS_Agreed);
        set => SetConsentAgree(CONSENT.TOS_Agreed, value);
    }

    public static bool IsTargetingAdsAgreed
    {
        get => GetConsentAgree(CONSENT.Targeting_Ads_Agreed);
        set => SetConsentAgree(CONSENT.Targeting_Ads_Agreed, value);
    }

    /// <summary>The player has answered, whatever it was.</summary>
    public static bool IsShownTOSAgreed => Preferences.Current.HasKey(nameof(CONSENT.TOS_Agreed));

    /// <inheritdoc cref="IsShownTOSAgreed"/>
    public static bool IsShownTargetingAdsAgreed => Preferences.Current.HasKey(nameof(CONSENT.Targeting_Ads_Agreed));

    /// <summary>When the player first agreed to targeted ads, in local time. Empty if he doesn't.</summary>
    public static string GetTargetingAdsAgreedTime() => Preferences.Current.GetString(AgreedTimeKey);

    /// <summary>Whether the law asks for the player's consent.</summary>
    /// <param name="countryCode">Null for the country of the device.</param>
    public static bool IsNeedTargetingAdsAgree(string? countryCode = null) =>
        ConsentCountries.Contains(countryCode ?? NativeInterface.GetCurrentLocaleID());

    /// <summary>The player lives where adverts may not follow him unasked: the same countries.</summary>
    /// <inheritdoc cref="IsNeedTargetingAdsAgree"/>
    public static bool IsEU(string? countryCode = null) => IsNeedTargetingAdsAgree(countryCode);

    /// <summary>Passes on what the player has answered to his device, which keeps it.</summary>
    public static void SetATTAgree(bool isAgreed)
    {
        Debugger.Info($"Tarnwick.Promotion.ATTAgree : {isAgreed}");
        Guarded.Raise(Here.AttAgree, isAgreed);
    }

    /// <summary>Somebody may ask the player now whether he wants to be called back.</summary>
    public static void ShowPushPermission() => Guarded.Raise(Here.OnShowPushPermission);

    /// <inheritdoc cref="NativeInterface.ShowAlert"/>
    public static Task<bool> SystemAlert(string title, string message, string positiveButton, string? negativeButton = null) =>
        NativeInterface.SystemAlert(title, message, positiveButton, negativeButton);

    public static bool GetConsentAgree(CONSENT kind) => Preferences.Current.GetString(kind.ToString()) == Yes;

    public static void SetConsentAgree(CONSENT kind, bool isAgreed)
    {
        Preferences.Current.SetString(kind.ToString(), isAgreed ? Yes : "no");
        if (kind == CONSENT.Targeting_Ads_Agreed)
        {
            if (!isAgreed) Preferences.Current.DeleteKey(AgreedTimeKey);
            else if (!Preferences.Current.HasKey(AgreedTimeKey))
                Preferences.Current.SetString(AgreedTimeKey, DateTime.Now.ToString(CultureInfo.InvariantCulture));
        }
        Preferences.Current.Save();
        Debugger.Info($"{kind}: {isAgreed}");
        InvokeOnChangeConsentAgree(kind, isAgreed);
    }

    /// <summary>All who listen hear what the player has agreed to so far.</summary>
    public static void InitConsent()
    {
        TakeOverOldTerms();
        PublisherTransfer.Init();
        InvokeOnChangeConsentAgree(CONSENT.TOS_Agreed, IsTOSAgreed);
        if (IsNeedTargetingAdsAgree()) InvokeOnChangeConsentAgree(CONSENT.Targeting_Ads_Agreed, IsTargetingAdsAgreed);
    }

    // Once: who withdraws his consent afterwards has withdrawn it.
    private static void TakeOverOldTerms()
    {
        var oldKeys = Enum.GetNames<CONSENT_DEPRECATED>();
        var wasAgreed = oldKeys.Any(key => Preferences.Current.GetInt(key) == 1);
        foreach (var key in oldKeys) Preferences.Current.DeleteKey(key);
        if (wasAgreed && !Preferences.Current.HasKey(nameof(CONSENT.TOS_Agreed)))
            Preferences.Current.SetString(nameof(CONSENT.TOS_Agreed), Yes);
        Preferences.Current.Save();
    }

    /// <summary>Tells it to all who listen, whether or not it is new.</summary>
    public static void InvokeOnChangeConsentAgree(CONSENT kind, bool isAgreed) => Guarded.Raise(Here.OnChangeConsentAgree, kind, isAgreed);
}
