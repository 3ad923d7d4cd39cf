namespace Coppermere.Loop;

/// <summary>Lifecycle of the app: pause, resume and quit. Quitting starts with a pause.</summary>
public sealed class AppEvents
{
    public event Action? Paused;

    public event Action? Resumed;

    public event Action? Quitting;

    /// <summary>The window has gained or lost the focus. The game stays visible and continues.</summary>
    public event Action? FocusChanged;

    /// <summary>Called when the player closes the window. A listener that needs to ask the player first returns false, and quits after the answer.</summary>
    public Func<bool> MayClose { get; set; } = () => true;

    public Reminders Reminders { get; } = new();

    public bool IsPaused { get; private set; }

    /// <summary>The window has the focus.</summary>
    public bool HasFocus
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Guarded.Raise(FocusChanged);
        }
    } = true;

    public bool IsQuitting { get; private set; }

    public void Pause()
    {
        if (IsPaused) return;
        IsPaused = true;
        Guarded.Raise(Paused);
    }

    public void Resume()
    {
        if (!IsPaused || IsQuitting) return;
        IsPaused = false;
        Guarded.Raise(Resumed);
    }

    public void Quit()
    {
        if (IsQuitting) return;
        Pause();
        IsQuitting = true;
        Guarded.Raise(Quitting);
    }
}
