namespace VovUzorudid.Base;

/// <summary>Called once a frame, for overlays that testers see above the game.</summary>
public interface IOnGUIListener
{
    void OnGUI();
}
