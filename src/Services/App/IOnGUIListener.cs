namespace VovUzorudid.Base;

/// <summary>Hears of each frame, for what testers see above the game.</summary>
public interface IOnGUIListener
{
    void OnGUI();
}
