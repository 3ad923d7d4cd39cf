using System.Globalization;

namespace Tarnwick;

public static partial class Platform
{
    private const string Yes = "yes";
    private const string AgreedTimeKey = "targeting_ads_agreed_time";
    private const string PublisherKey = "publishertransfer_before_publisher_key";

    private static readonly string[] OldTermsKeys = ["GDPR_Agreed", "TW_TermsAgree"];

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
    /// <param name="countryCode">That of the device if null.</param>
    public static bool IsNeedTargetingAdsAgree(string? countryCode = null) =>
        ConsentCountries.Contains(countryCode ?? NativeInterface.GetCurrentLocaleID());

    private static bool GetConsentAgree(CONSENT kind) => Preferences.Current.GetString(kind.ToString()) == Yes;

    private static void SetConsentAgree(CONSENT kind, bool isAgreed)
    {
        Preferences.Current.SetString(kind.ToString(), isAgreed ? Yes : "no");
        if (kind == CONSENT.Targeting_Ads_Agreed)
        {
            if (!isAgreed) Preferences.Current.DeleteKey(AgreedTimeKey);
            else if (!Preferences.Current.HasKey(AgreedTimeKey))
                Preferences.Current.SetString(AgreedTimeKey, DateTime.Now.ToString(CultureInfo.InvariantCulture));
        }
        Preferences.Current.Save();
        InvokeOnChangeConsentAgree(kind, isAgreed);
    }

    private static Task InitConsent(IProgress<float> progress)
    {
        TakeOverOldTerms();
        AskAnewForAnotherPublisher();
        InvokeOnChangeConsentAgree(CONSENT.TOS_Agreed, IsTOSAgreed);
        if (IsNeedTargetingAdsAgree()) InvokeOnChangeConsentAgree(CONSENT.Targeting_Ads_Agreed, IsTargetingAdsAgreed);
        return Task.CompletedTask;
    }

    // Once: who withdraws his consent afterwards has withdrawn it.
    private static void TakeOverOldTerms()
    {
        var wasAgreed = OldTermsKeys.Any(key => Preferences.Current.GetInt(key) == 1);
        foreach (var key in OldTermsKeys) Preferences.Current.DeleteKey(key);
        if (wasAgreed && !Preferences.Current.HasKey(nameof(CONSENT.TOS_Agreed)))
            Preferences.Current.SetString(nameof(CONSENT.TOS_Agreed), Yes);
        Preferences.Current.Save();
    }

    private static void AskAnewForAnotherPublisher()
    {
        var publisher = PlatformContext.ConfigurationTable.PublisherId;
        var before = Preferences.Current.GetString(PublisherKey);
        if (before == publisher) return;
        Remember.Set(PublisherKey, publisher);
        if (before.Length == 0) return;
        IsTOSAgreed = IsTargetingAdsAgreed = false;
        foreach (var kind in Enum.GetNames<CONSENT>()) Preferences.Current.DeleteKey(kind); // nobody has answered the new one
    }

    private static void InvokeOnChangeConsentAgree(CONSENT kind, bool isAgreed)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Here.OnChangeConsentAgree))
            Guarded.Call(listener, call => call(kind, isAgreed));
    }
}
