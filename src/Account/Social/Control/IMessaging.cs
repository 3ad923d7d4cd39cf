namespace VovUzorudid;

/// <summary>Receives push messages. Implementations may be third-party code that is missing, slow or broken.</summary>
public interface IMessaging
{
    /// <param name="received">Called for each message, on the game's thread.</param>
    /// <returns>Whether messages can be received.</returns>
    Task<bool> Start(Action<FirebaseMessageArgs> received);
}
