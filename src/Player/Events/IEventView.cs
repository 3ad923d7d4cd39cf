namespace Coppermere.Player;

public interface IEventView
{
    void Redraw();
}
