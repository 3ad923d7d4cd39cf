namespace VovUzorudid.Helios;

public enum LoginState
{
    Connected,

    /// <summary>The player's sign-in belongs to another account, and he is choosing which to keep.</summary>
    DuplicateLogin,

    Disconnected,
    TryConnect,

    /// <summary>The servers no longer know the session. The next start of the game opens a new one.</summary>
    SessionExpired,
}
