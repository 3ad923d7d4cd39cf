namespace Custom;

/// <summary>Editable line of text with a cursor and a selection.</summary>
public sealed class TextEdit
{
    private int _anchor; // end of the selection opposite the cursor, counted in characters from the start of the text

    public string Text { get; private set; } = "";

    /// <summary>Number of characters before the cursor.</summary>
    public int Cursor { get; private set; }

    /// <summary>Maximum length. Longer input is cut off.</summary>
    public int MaxLength { get; set; } = int.MaxValue;

    public (int Start, int End) Selection => (Math.Min(_anchor, Cursor), Math.Max(_anchor, Cursor));

    public bool HasSelection => _anchor != Cursor;

    public string Selected => Text[Selection.Start..Selection.End];

    /// <summary>Replaces the text, and moves the cursor to the end.</summary>
    public void Begin(string text)
    {
        Text = text;
        SetCursor(text.Length);
    }

    public void SelectAll() => (_anchor, Cursor) = (0, Text.Length);

    /// <param name="position">New position. Limited to the length of the text.</param>
    /// <param name="selects">Extends the selection to the new position.</param>
    public void SetCursor(int position, bool selects = false)
    {
        position = Math.Clamp(position, 0, Text.Length);
        if (IsInsideEmoji(Text, position)) position += position < Cursor ? -1 : 1;
        Cursor = position;
        if (!selects) _anchor = Cursor;
    }

    /// <summary>Moves the cursor forward or back. If there is a selection that isn't extended, moves to its end or start.</summary>
    /// <param name="step">1 for forward, -1 for back.</param>
    /// <param name="byWords">Moves by a whole word instead of one character.</param>
    public void MoveCursor(int step, bool selects = false, bool byWords = false)
    {
        if (HasSelection && !selects) SetCursor(step < 0 ? Selection.Start : Selection.End);
        else SetCursor(byWords ? NextWord(step) : Cursor + step, selects);
    }

    /// <summary>Replaces the selection with a text.</summary>
    public void Write(string text)
    {
        var (start, end) = Selection;
        var length = Math.Clamp(MaxLength - (Text.Length - (end - start)), 0, text.Length);
        text = text[..(IsInsideEmoji(text, length) ? length - 1 : length)];
        Text = Text[..start] + text + Text[end..];
        SetCursor(start + text.Length);
    }

    /// <summary>Deletes the selection. If there is none, deletes the character after the cursor, or before it if <paramref name="step"/> is -1.</summary>
    public void Erase(int step)
    {
        if (!HasSelection) SetCursor(Cursor + step, selects: true);
        Write("");
    }

    /// <summary>Returns whether the position is between the two characters of an emoji, which must not be separated.</summary>
    internal static bool IsInsideEmoji(string text, int position) =>
        position > 0 && position < text.Length && char.IsSurrogatePair(text[position - 1], text[position]);

    private int NextWord(int step)
    {
        var position = Cursor;
        while (NextCharacterIs(char.IsWhiteSpace, position, step)) position += step;
        while (NextCharacterIs(character => !char.IsWhiteSpace(character), position, step)) position += step;
        return position;
    }

    private bool NextCharacterIs(Func<char, bool> condition, int position, int step)
    {
        var index = step < 0 ? position - 1 : position;
        return index >= 0 && index < Text.Length && condition(Text[index]);
    }
}
