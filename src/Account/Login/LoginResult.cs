namespace VovUzorudid.Helios;

public enum LoginResult
{
    Success,

    /// <summary>The player had two accounts, and one of them was chosen.</summary>
    SuccessWithResolveDuplicateLogin,

    NotSupportedSocial,

    /// <summary>The player has canceled the sign-in.</summary>
    NativeLoginFail,

    /// <summary>Our server or the social service has failed.</summary>
    VelLoginFail,
}
