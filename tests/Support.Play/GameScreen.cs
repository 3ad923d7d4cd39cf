using VelModule.Lynxwood;

namespace Coppermere.Support;

/// <summary>A stage that can show all popups and effects of the game.</summary>
public class GameScreen : GameStage
{
    public GameScreen() => GameParts.Register(World);

    public static string? Popup => PopupManager.CurrentPopup?.GetName();
}
