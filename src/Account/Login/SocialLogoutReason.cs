namespace VovUzorudid.Helios;

public enum SocialLogoutReason
{
    UserSelect,

    Migration,

    /// <summary>The sign-in is no longer linked to this account.</summary>
    LinkDisconnected,

    NeedUpdateClient,
    NeedHelpContact,
}
