namespace Coppermere.Loop;

/// <summary>The player puts the game aside, comes back, or closes it. Closing is a pause and then the end.</summary>
public sealed class AppEvents
{
    public event Action? Paused;

    public event Action? Resumed;

    public event Action? Quitting;

    /// <summary>The player goes to another window, or comes from there. The game stays in sight and goes on.</summary>
    public event Action? FocusChanged;

    /// <summary>Asked when he closes the window. Who has a question for him first answers false, and quits once it is answered.</summary>
    public Func<bool> MayClose { get; set; } = () => true;

    /// <summary>What the player is reminded of while he is away.</summary>
    public Reminders Reminders { get; } = new();

    public bool IsPaused { get; private set; }

    /// <summary>The player uses this window, and no other.</summary>
    public bool IsInFront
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
