namespace Tarnwick;

/// <summary>Preference keys of consents in early versions. The value 1 means agreed.</summary>
public enum CONSENT_DEPRECATED
{
    GDPR_Agreed,
    TW_TermsAgree,
}
