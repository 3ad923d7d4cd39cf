namespace Custom;

/// <summary>Something that the player is told or asked in a popup of its own.</summary>
/// <param name="Name">The name of the popup.</param>
/// <param name="Picture">Who tells it.</param>
/// <param name="Title">What stands on the ribbon.</param>
/// <param name="Text">One or two lines.</param>
/// <param name="GoOn">The green button. It answers true.</param>
/// <param name="Other">The blue one, if there is a choice. It answers false.</param>
public sealed record Notice(string Name, string Picture, string Title, string Text, string GoOn = "OK", string? Other = null)
{
    /// <summary>What happens as soon as the player sees it.</summary>
    public Action? Shown { get; init; }

    /// <summary>What the popup does itself on an answer, whoever has opened it.</summary>
    public Action<bool>? Answered { get; init; }

    /// <summary>Closing it is the same as the green button.</summary>
    public bool HasOneAnswer { get; init; }

    /// <summary>There is no way past it: nothing closes it, not even its answer.</summary>
    public bool Stays { get; init; }

    /// <summary>An answer may take something from the player for good: none is given by a double click, or by a key that he still presses.</summary>
    public bool IsGrave { get; init; }

    /// <summary>A small button below the others, for those who want something else. It closes the popup without an answer.</summary>
    public (string Text, Action Clicked)? Aside { get; init; }

    /// <summary>The popup that shows it.</summary>
    public PopupKind<Notice, bool?> Kind => new(Name, () => new NoticePopup(Name));

    /// <summary>Opens it above all others. Answers nothing when it is just closed.</summary>
    public Task<bool?> Show() => Kind.Show(this);

    /// <summary>Opens it when all before it have closed.</summary>
    /// <inheritdoc cref="Show"/>
    public Task<bool?> Queue() => Kind.Queue(this);
}
