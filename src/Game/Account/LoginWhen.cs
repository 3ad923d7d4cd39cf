namespace Custom;

/// <summary>When the player signed in, if that leads to a choice between two saved games.</summary>
public enum LoginWhen
{
    InPlay,

    /// <summary>Before the start of the game. The player must choose at once.</summary>
    OnBooting,
}
