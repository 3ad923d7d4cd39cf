namespace VovUzorudid.Helios;

public enum LoginResult
{
    Success,

    /// <summary>There were two accounts, and the player has chosen one.</summary>
    SuccessWithResolveDuplicateLogin,

    NotSupportedSocial,

    /// <summary>The player hasn't signed in there, or has changed his mind.</summary>
    NativeLoginFail,

    /// <summary>A server didn't play along, ours or the other one.</summary>
    VelLoginFail,
}
