namespace Coppermere.Stage;

/// <summary>A trait that receives messages sent with <see cref="Scenes.BroadcastMessage"/>.</summary>
public interface IMessageListener
{
    /// <param name="name">Ignore unknown names: every listener gets every message.</param>
    void OnMessage(string name, object? argument);
}
