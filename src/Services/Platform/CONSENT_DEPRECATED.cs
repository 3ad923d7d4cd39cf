namespace Tarnwick;

/// <summary>What early versions asked, by their keys. A 1 is a yes.</summary>
public enum CONSENT_DEPRECATED
{
    GDPR_Agreed,
    TW_TermsAgree,
}
