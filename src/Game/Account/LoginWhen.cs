namespace Custom;

/// <summary>When a player has signed in who has to choose between two games.</summary>
public enum LoginWhen
{
    InPlay,

    /// <summary>Before the game could begin: he can't put it off.</summary>
    OnBooting,
}
