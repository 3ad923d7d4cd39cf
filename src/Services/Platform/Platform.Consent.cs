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

    /// <summary>Raised for each answer of the player, and for the stored answers when the game starts.</summary>
    public static event Action<CONSENT, bool> OnChangeConsentAgree
    {
        add => Current.OnChangeConsentAgree += value;
        remove => Current.OnChangeConsentAgree -= value;
    }

    /// <summary>Raised when the player has answered the device's own question about tracking.</summary>
    public static event Action<bool> ATTAgree
    {
        add => Current.AttAgree += value;
        remove => Current.AttAgree -= value;
    }

    public static event Action OnShowPushPermission
    {
        add => Current.OnShowPushPermission += value;
        remove => Current.OnShowPushPermission -= value;
    }

    /// <summary>The player allows the game to collect data. Until then nothing about the player is recorded or sent, whatever the country.</summary>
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

    /// <summary>The player has answered the question about data collection, with yes or no.</summary>
    public static bool IsShownTOSAgreed => Preferences.Current.HasKey(nameof(CONSENT.TOS_Agreed));

    /// <summary>
    /// The player hasn't answered the question about data collection. False if this isn't certain, because the player's file was locked at the
    /// start, or because another copy of the game is open, in which the player may have answered.
    /// </summary>
    public static bool IsTOSUnanswered => !IsShownTOSAgreed && Preferences.Current is { WasFileLocked: false, IsOpenElsewhere: false };

    /// <summary>The player has answered the question about targeted ads, with yes or no.</summary>
    public static bool IsShownTargetingAdsAgreed => Preferences.Current.HasKey(nameof(CONSENT.Targeting_Ads_Agreed));

    /// <summary>Local time since which the player has agreed to targeted ads. Empty without consent.</summary>
    public static string GetTargetingAdsAgreedTime() => Preferences.Current.GetString(AgreedTimeKey);

    /// <summary>Whether the law of a country requires the player's consent to targeted ads.</summary>
    /// <param name="countryCode">Null for the country of the device.</param>
    public static bool IsNeedTargetingAdsAgree(string? countryCode = null) =>
        ConsentCountries.Contains(countryCode ?? NativeInterface.GetCurrentLocaleID());

    /// <summary>Whether personalized ads need consent in this country. Same list as <see cref="IsNeedTargetingAdsAgree"/>.</summary>
    /// <inheritdoc cref="IsNeedTargetingAdsAgree"/>
    public static bool IsEU(string? countryCode = null) => IsNeedTargetingAdsAgree(countryCode);

    /// <summary>Raises <see cref="ATTAgree"/> with the player's answer to the device's own question about tracking. The device stores the answer.</summary>
    public static void SetATTAgree(bool isAgreed)
    {
        Debugger.Info($"Tarnwick.Promotion.ATTAgree : {isAgreed}");
        Guarded.Raise(Current.AttAgree, isAgreed);
    }

    /// <summary>Asks the listeners to get the player's permission for notifications outside the window. Without listeners, nobody is asked.</summary>
    public static void ShowPushPermission() => Guarded.Raise(Current.OnShowPushPermission);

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

    /// <summary>Loads the stored answers and passes them to all listeners.</summary>
    public static void InitConsent()
    {
        MigrateOldConsent();
        PublisherTransfer.Init();
        InvokeOnChangeConsentAgree(CONSENT.TOS_Agreed, IsTOSAgreed);
        if (IsNeedTargetingAdsAgree()) InvokeOnChangeConsentAgree(CONSENT.Targeting_Ads_Agreed, IsTargetingAdsAgreed);
    }

    // Takes over the consent stored by early versions, and deletes it there, so that a later withdrawal isn't undone.
    private static void MigrateOldConsent()
    {
        var oldKeys = Enum.GetNames<CONSENT_DEPRECATED>();
        var wasAgreed = oldKeys.Any(key => Preferences.Current.GetInt(key) == 1);
        foreach (var key in oldKeys) Preferences.Current.DeleteKey(key);
        if (wasAgreed && !Preferences.Current.HasKey(nameof(CONSENT.TOS_Agreed)))
            Preferences.Current.SetString(nameof(CONSENT.TOS_Agreed), Yes);
        Preferences.Current.Save();
    }

    /// <summary>Passes an answer to all listeners, even if it hasn't changed.</summary>
    public static void InvokeOnChangeConsentAgree(CONSENT kind, bool isAgreed) => Guarded.Raise(Current.OnChangeConsentAgree, kind, isAgreed);
}
