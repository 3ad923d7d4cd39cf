namespace Custom;

/// <summary>Tells all who want to hear it which popups the player sees.</summary>
public sealed class PopupWatch
{
    public static PopupWatch Current => GameLoop.Current.The<PopupWatch>();

    /// <summary>A popup has come: its name, and what it was told.</summary>
    public event Action<string, object?>? Opened;

    /// <summary>One has gone.</summary>
    public event Action<string>? Closed;

    /// <summary>Comes between a popup that was answered and what the answer leads to.</summary>
    public Func<string, Task> Interlude { get; set; } = _ => Task.CompletedTask;

    internal void TellOpened(string popup, object? told) => Opened?.Invoke(popup, told);

    internal void TellClosed(string popup) => Closed?.Invoke(popup);
}
