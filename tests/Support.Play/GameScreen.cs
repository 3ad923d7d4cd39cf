using VelModule.Lynxwood;

namespace Coppermere.Support;

/// <summary>A stage on which all popups and effects of the game can be seen.</summary>
public class GameScreen : GameStage
{
    public GameScreen() => GameParts.Register(World);

    public static string? Popup => PopupManager.CurrentPopup?.GetName();
}
