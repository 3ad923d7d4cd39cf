namespace VovUzorudid.Helios;

public enum SocialLogoutReason
{
    UserSelect,

    Migration,

    /// <summary>The player's social sign-in, such as Google, is no longer linked to this device's game account.</summary>
    LinkDisconnected,

    NeedUpdateClient,
    NeedHelpContact,
}
