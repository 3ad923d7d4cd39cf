namespace Custom;

/// <summary>A line of text that is being written, with a cursor in it, and perhaps a part that is selected.</summary>
public sealed class TextEdit
{
    private int _anchor; // the other end of what is selected

    public string Text { get; private set; } = "";

    /// <summary>Between two characters: so many stand before it.</summary>
    public int Cursor { get; private set; }

    /// <summary>How many characters it may have. What is written beyond that is cut off.</summary>
    public int Most { get; set; } = int.MaxValue;

    public (int Start, int End) Selection => (Math.Min(_anchor, Cursor), Math.Max(_anchor, Cursor));

    public bool HasSelection => _anchor != Cursor;

    public string Selected => Text[Selection.Start..Selection.End];

    /// <summary>Another text, with the cursor at its end.</summary>
    public void Begin(string text)
    {
        Text = text;
        Place(text.Length);
    }

    public void SelectAll() => (_anchor, Cursor) = (0, Text.Length);

    /// <param name="place">Where the cursor goes; the nearest place that there is.</param>
    /// <param name="selects">All between its old and its new place.</param>
    public void Place(int place, bool selects = false)
    {
        Cursor = Math.Clamp(place, 0, Text.Length);
        if (!selects) _anchor = Cursor;
    }

    /// <summary>One character on, or back if negative. What is selected is left at its end.</summary>
    /// <param name="step">1 or -1.</param>
    /// <param name="selects">Selects what lies on the way.</param>
    /// <param name="byWords">To the next word.</param>
    public void Go(int step, bool selects = false, bool byWords = false)
    {
        if (HasSelection && !selects) Place(step < 0 ? Selection.Start : Selection.End);
        else Place(byWords ? NextWord(step) : Cursor + step, selects);
    }

    /// <summary>Writes in place of what is selected.</summary>
    public void Write(string text)
    {
        var (start, end) = Selection;
        text = text[..Math.Clamp(Most - (Text.Length - (end - start)), 0, text.Length)];
        Text = Text[..start] + text + Text[end..];
        Place(start + text.Length);
    }

    /// <summary>What is selected, or one character behind the cursor, or before it if negative.</summary>
    public void Erase(int step)
    {
        if (!HasSelection) Place(Cursor + step, selects: true);
        Write("");
    }

    private int NextWord(int step)
    {
        var place = Cursor;
        while (IsBeside(place, step, char.IsWhiteSpace)) place += step;
        while (IsBeside(place, step, character => !char.IsWhiteSpace(character))) place += step;
        return place;
    }

    private bool IsBeside(int place, int step, Func<char, bool> isMeant) =>
        (step < 0 ? place - 1 : place) is var index && index >= 0 && index < Text.Length && isMeant(Text[index]);
}
