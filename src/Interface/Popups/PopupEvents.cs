namespace Custom;

/// <summary>Reports which popups open and close.</summary>
public sealed class PopupEvents
{
    private readonly HashSet<string> _closed = []; // names of closed popups for which AfterClose hasn't started yet

    public static PopupEvents Current => GameLoop.Current.GetSingleton<PopupEvents>();

    /// <summary>Raised after a popup's opening animation, with the popup's name and parameter.</summary>
    public event Action<string, object?>? Opened;

    /// <summary>Raised after a popup's closing animation, with the popup's name.</summary>
    public event Action<string>? Closed;

    /// <summary>Runs after a popup has closed, before the code that opened it continues.</summary>
    public Func<string, Task> AfterClose { get; set; } = _ => Task.CompletedTask;

    internal void NotifyOpened(string popup, object? param) => Opened?.Invoke(popup, param);

    internal void NotifyClosed(string popup)
    {
        _closed.Add(popup);
        Closed?.Invoke(popup);
    }

    /// <summary>
    /// Runs <see cref="AfterClose"/> for a popup that has closed. Does nothing if the popup was
    /// never open. An exception is logged, and the game continues.
    /// </summary>
    internal Task RunAfterClose(string popup) => _closed.Remove(popup) ? Guarded.Call(popup, AfterClose) : Task.CompletedTask;
}
