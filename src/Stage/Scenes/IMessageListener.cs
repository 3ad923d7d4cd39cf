namespace Coppermere.Stage;

/// <summary>A trait that hears what is said to all on the stage.</summary>
public interface IMessageListener
{
    /// <param name="name">What has happened. Whoever doesn't know it does nothing.</param>
    /// <param name="argument">What else there is to say.</param>
    void OnMessage(string name, object? argument);
}
