namespace Tarnwick;

/// <summary>The way to those who help players.</summary>
public sealed class Help
{
    private Action? _onShowHelp;

    /// <summary>Whoever has the answers. Players don't leave the game for them.</summary>
    public static Action? OnShowHelp { set => GameLoop.Current.The<Help>()._onShowHelp = value; }

    public static void ShowHelp() => GameLoop.Current.The<Help>()._onShowHelp?.Invoke();
}
