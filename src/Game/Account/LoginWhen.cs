namespace Custom;

/// <summary>The moment of the sign-in that led to a choice between two saved games.</summary>
public enum LoginWhen
{
    InPlay,

    /// <summary>Before the start of the game. The player must choose at once.</summary>
    OnBooting,
}
