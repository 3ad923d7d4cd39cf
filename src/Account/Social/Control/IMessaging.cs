namespace VovUzorudid;

/// <summary>Brings what is sent to all devices at once. It may be anybody's, and may be away, slow or broken.</summary>
public interface IMessaging
{
    /// <param name="received">Gets each message, on the thread of the game.</param>
    /// <returns>Whether it is there.</returns>
    Task<bool> Start(Action<FirebaseMessageArgs> received);
}
