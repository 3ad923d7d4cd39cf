namespace VovUzorudid.Helios;

public enum LoginState
{
    Connected,

    /// <summary>The player's sign-in is linked to a different account from this device's. One of the two is being chosen.</summary>
    DuplicateLogin,

    Disconnected,
    TryConnect,

    /// <summary>The servers have rejected the login session. The next start of the game opens a new one.</summary>
    SessionExpired,
}
