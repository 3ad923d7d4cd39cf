namespace Coppermere.Player;

/// <summary>Shows how an event stands.</summary>
public interface IEventView
{
    void Redraw();
}
