namespace VovUzorudid.Helios;

public enum LoginResult
{
    Success,

    /// <summary>There were two accounts, and the player has chosen one.</summary>
    SuccessWithResolveDuplicateLogin,

    NotSupportedSocial,

    /// <summary>The player hasn't signed in there.</summary>
    NativeLoginFail,

    /// <summary>Our own server didn't play along.</summary>
    VelLoginFail,
}
