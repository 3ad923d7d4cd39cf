namespace Custom;

/// <summary>Tells all who want to hear it which popups the player sees.</summary>
public sealed class PopupWatch
{
    private readonly HashSet<string> _left = []; // those after which nothing has come yet

    public static PopupWatch Current => GameLoop.Current.The<PopupWatch>();

    /// <summary>A popup has come: its name, and what it was told.</summary>
    public event Action<string, object?>? Opened;

    /// <summary>One has gone.</summary>
    public event Action<string>? Closed;

    /// <summary>Comes between a popup and what follows it.</summary>
    public Func<string, Task> Interlude { get; set; } = _ => Task.CompletedTask;

    internal void TellOpened(string popup, object? told) => Opened?.Invoke(popup, told);

    internal void TellClosed(string popup)
    {
        _left.Add(popup);
        Closed?.Invoke(popup);
    }

    /// <summary>Nothing follows a popup that never came. Whatever fails in between, the player's way goes on.</summary>
    internal Task Pause(string popup) => _left.Remove(popup) ? Guarded.Call(popup, Interlude) : Task.CompletedTask;
}
