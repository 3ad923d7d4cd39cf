namespace VovUzorudid.Base;

/// <summary>Receives a call in every frame, for example to draw an overlay for testers.</summary>
public interface IOnGUIListener
{
    void OnGUI();
}
