using Dovudaz.View;

namespace Custom;

/// <summary>
/// A field of a panel to write into. What can't be meant isn't written into the level: the label beside the field says why, and
/// the old value comes back when the designer goes on.
/// </summary>
/// <param name="Read">The text for the value that the level has now.</param>
/// <param name="Write">Told each change. Says why a text isn't taken; null if it is.</param>
internal sealed record WrittenCell(Func<string> Read, Func<string, string?> Write)
{
    private TextField? _field;

    /// <summary>Which characters may be written.</summary>
    public Func<char, bool> Takes { get; init; } = character => !char.IsControl(character);

    /// <summary>Said when another character is typed.</summary>
    public string OnlyThese { get; init; } = "";

    /// <summary>Numbers stand in the middle.</summary>
    public bool IsCentered { get; init; }

    /// <summary>Half of it means nothing yet: it is written when the designer presses Enter or goes on.</summary>
    public bool CountsWhole { get; init; }

    /// <summary>The designer has pressed Enter.</summary>
    public Action? Entered { get; init; }

    /// <param name="width">Null: what is left.</param>
    public PanelCell Make(float? width) => new(width, Build) { Refresh = Refresh };

    private Thing Build(Box place)
    {
        _field = new(place, IsTaken, Hear, WidgetStyle.Work) { IsCentered = IsCentered, Left = Leave, Entered = Entered };
        return _field.Thing;
    }

    private void Refresh()
    {
        var text = Read();
        if (ChosenField.Current.Field != _field && _field!.Text != text) _field.Text = text;
    }

    private void Hear(string text)
    {
        if (!CountsWhole) Tell(Write(text));
    }

    private void Leave()
    {
        if (CountsWhole && _field!.Text != Read()) Write(_field.Text);
        Tell(null);
        Refresh();
    }

    private bool IsTaken(char character)
    {
        var isTaken = Takes(character);
        if (!isTaken) Tell(OnlyThese);
        return isTaken;
    }

    private void Tell(string? fault)
    {
        if (_field!.Thing.FindAbove<EditView>()?.Tips is not { } tips) return;
        if (fault is null) tips.Hide(_field.Thing);
        else tips.Show(_field.Thing, fault);
    }
}
