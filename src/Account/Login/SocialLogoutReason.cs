namespace VovUzorudid.Helios;

/// <summary>Why somebody is no longer signed in.</summary>
public enum SocialLogoutReason
{
    /// <summary>He has wanted it.</summary>
    UserSelect,

    /// <summary>His account has moved.</summary>
    Migration,

    /// <summary>His sign-in doesn't lead to this account any more.</summary>
    LinkDisconnected,

    NeedUpdateClient,
    NeedHelpContact,
}
