using Dovudaz.View;

namespace Custom;

/// <summary>
/// Input field of a panel. Invalid input isn't written to the level: a label next to the field tells why, and the old value
/// comes back when the designer leaves the field.
/// </summary>
/// <param name="Read">Returns the text for the level's current value.</param>
/// <param name="Write">Called for each change. Returns why the text is invalid, or null if it is valid.</param>
internal sealed record InputCell(Func<string> Read, Func<string, string?> Write)
{
    private TextField? _field;

    public Func<char, bool> Allows { get; init; } = character => !char.IsControl(character);

    /// <summary>Message that is shown when the designer types characters that aren't allowed.</summary>
    public string RejectionMessage { get; init; } = "";

    public bool IsCentered { get; init; }

    /// <summary>
    /// Writes the text only when the designer presses Enter or leaves the field. Used for text that is invalid while it is
    /// incomplete, such as a path. If it is invalid, the old value comes back without a message.
    /// </summary>
    public bool WritesOnLeave { get; init; }

    /// <summary>Called when the designer presses Enter.</summary>
    public Action? Entered { get; init; }

    /// <param name="width">Null: the remaining width.</param>
    public PanelCell Make(float? width) => new(width, Build) { Refresh = Refresh };

    private Thing Build(Box place)
    {
        _field = new(place, IsAllowed, OnTyped, WidgetStyle.Compact) { IsCentered = IsCentered, FocusLost = OnLeft, Entered = Entered };
        return _field.Thing;
    }

    private void Refresh()
    {
        var text = Read();
        if (FocusedField.Current.Field != _field && _field!.Text != text) _field.Text = text;
    }

    private void OnTyped(string text)
    {
        if (!WritesOnLeave) ShowFault(Write(text));
    }

    private void OnLeft()
    {
        if (WritesOnLeave && _field!.Text != Read()) Write(_field.Text);
        ShowFault(null);
        Refresh();
    }

    private bool IsAllowed(char character)
    {
        var isAllowed = Allows(character);
        if (!isAllowed) ShowFault(RejectionMessage);
        return isAllowed;
    }

    private void ShowFault(string? fault)
    {
        if (_field!.Thing.FindAbove<EditView>()?.Tips is not { } tips) return;
        if (fault is null) tips.Hide(_field.Thing);
        else tips.Show(_field.Thing, fault);
    }
}
