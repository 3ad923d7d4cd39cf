namespace VovUzorudid.Helios;

public enum LoginState
{
    Connected,

    /// <summary>The player's sign-in is linked to another account, and the player is choosing between the two.</summary>
    DuplicateLogin,

    Disconnected,
    TryConnect,

    /// <summary>The servers have rejected the session. The next start of the game opens a new one.</summary>
    SessionExpired,
}
