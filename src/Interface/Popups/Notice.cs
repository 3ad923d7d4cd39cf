namespace Custom;

/// <summary>Popup with only a message or a question for the player.</summary>
/// <param name="Text">Usually one or two lines.</param>
/// <param name="YesText">Text of the green button, which answers true.</param>
/// <param name="NoText">Text of the blue button, which answers false. Null for no such button.</param>
public sealed record Notice(string Name, string Picture, string Title, string Text, string YesText = "OK", string? NoText = null)
{
    public Action? Shown { get; init; }

    /// <summary>Called with the answer before the popup closes.</summary>
    public Action<bool>? Answered { get; init; }

    /// <summary>Closing the popup counts as a click on the green button.</summary>
    public bool HasOneAnswer { get; init; }

    /// <summary>The popup stays open until the program ends; its buttons don't close it.</summary>
    public bool CannotBeClosed { get; init; }

    /// <summary>An answer may permanently take something from the player, so double clicks and keys that are still held don't count.</summary>
    public bool IsDestructive { get; init; }

    /// <summary>Small button below the others. It runs its action and closes the popup without an answer.</summary>
    public (string Text, Action Clicked)? ExtraButton { get; init; }

    public PopupKind<Notice, bool?> Kind => new(Name, () => new NoticePopup(Name));

    /// <summary>Opens the popup above all others. The answer is null if the player just closes it.</summary>
    public Task<bool?> Show() => Kind.Show(this);

    /// <summary>Opens the popup after the top popup and those already waiting for it have closed. If none is open, opens it at once.</summary>
    /// <inheritdoc cref="Show"/>
    public Task<bool?> Queue() => Kind.Queue(this);
}
