namespace VovUzorudid.Base;

/// <summary>Hears what happens to the game as a whole. Closing the window is a pause and then the end.</summary>
public interface IApplicationEventListener
{
    /// <summary>Who has a smaller one hears it earlier.</summary>
    int CallbackOrder => 0;

    /// <param name="focused">False when the player goes to another window.</param>
    void OnApplicationFocus(bool focused)
    {
    }

    /// <param name="paused">False when the player comes back.</param>
    void OnApplicationPause(bool paused)
    {
    }

    void OnApplicationQuit()
    {
    }
}
