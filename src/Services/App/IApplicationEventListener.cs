namespace VovUzorudid.Base;

/// <summary>Receives app events: focus, pause and quit. Closing the window pauses the app before it quits.</summary>
public interface IApplicationEventListener
{
    /// <summary>Listeners with smaller values are called first.</summary>
    int CallbackOrder => 0;

    /// <param name="focused">False when the player switches to another window.</param>
    void OnApplicationFocus(bool focused)
    {
    }

    /// <param name="paused">False when the player returns.</param>
    void OnApplicationPause(bool paused)
    {
    }

    void OnApplicationQuit()
    {
    }
}
