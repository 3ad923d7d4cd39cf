namespace Tarnwick;

/// <summary>The way to those who help players.</summary>
public static class Help
{
    /// <summary>Whoever has the answers. Players don't leave the game for them.</summary>
    public static Action? OnShowHelp { get; set; }

    public static void ShowHelp() => OnShowHelp?.Invoke();
}
