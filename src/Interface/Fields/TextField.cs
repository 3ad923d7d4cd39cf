namespace Custom;

/// <summary>
/// Text field for a single line. A click or the Tab key gives it the focus; Enter or a
/// click elsewhere takes it away. Supports selection, copy and paste.
/// </summary>
public sealed class TextField : Part
{
    private const char Backspace = '\b';
    private const float BlinkSeconds = 0.5f;
    private const float IgnoreEnterSeconds = 0.5f; // seconds in which a field that starts focused ignores Enter, because a double press may have opened it
    private const float MarginShare = 0.45f; // space on both sides of the text, as a share of the letter size

    private static readonly Color CaretColor = Color.Parse("#5B3220"), SelectionColor = Color.Parse("#A8D4F7");

    private readonly TextEdit _edit = new();
    private readonly WidgetStyle _style;
    private readonly Image _background;
    private readonly Thing _line; // contains text and cursor; moves to the left, out of the field, when a long text is scrolled
    private readonly Label _text;
    private readonly Label _ruler;
    private readonly Thing _caret;
    private readonly Thing _selection;
    private readonly PointerInput _pointerInput;
    private readonly KeyRepeat _keys = new();
    private readonly Func<char, bool> _isAllowed;
    private readonly Action<string> _changed;
    private double _focusedAt;

    public TextField(Box place, Func<char, bool> isAllowed, Action<string> changed, WidgetStyle? style = null) : base("Field", place)
    {
        _isAllowed = isAllowed;
        _changed = changed;
        _style = style ?? WidgetStyle.Game;
        _pointerInput = new(this);
        _background = new(_style.Field);
        _text = new("", _style.LetterSize, GameText.OnCream) { Align = Align.Left };
        _ruler = new("", _style.LetterSize, GameText.OnCream);
        _caret = Bar("Caret", CaretColor, 2 + _style.LetterSize / 16);
        _selection = Bar("Selection", SelectionColor, 0);
        _line = new("Line", Box.Fill())
        {
            _selection,
            new Thing("Text", new Box(0, _style.LetterSize * 1.5f) { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), Pivot = new(0, 0.5f) }, _text),
            _caret,
        };
        Add(_background);
        Add(new Thing("Content", Box.Fill(_style.LetterSize * MarginShare, 4, _style.LetterSize * MarginShare, 4)) { _line },
            new Thing("Input", Box.Fill(), new TouchArea(), _pointerInput));
    }

    public string Text
    {
        get => _edit.Text;
        set
        {
            _edit.Begin(value);
            Show();
        }
    }

    /// <inheritdoc cref="TextEdit.MaxLength"/>
    public int MaxLength { init => _edit.MaxLength = value; }

    /// <summary>The field has the focus from the start.</summary>
    public bool StartsFocused { get; init; }

    /// <summary>Centers the text if it fits.</summary>
    public bool IsCentered { get; init; }

    /// <summary>Called when the player presses Enter.</summary>
    public Action? Entered { get; init; }

    /// <summary>Called when the field loses the focus.</summary>
    public Action? FocusLost { get; init; }

    private bool IsFocused => FocusedField.Current.Field == this;

    private float VisibleWidth => _line.Parent!.Box!.Rect.Width;

    /// <summary>Returns whether text fields use this key together with Ctrl.</summary>
    internal static bool NeedsWithControl(Key key) => key is Key.A or Key.C or Key.X or Key.V or Key.Left or Key.Right or Key.Home or Key.End or Key.Delete;

    internal void OnFocused()
    {
        _focusedAt = Clock.RealNow;
        _background.Picture = World.Pictures[_style.FocusedField];
        Show();
    }

    internal void OnFocusLost()
    {
        if (Thing.IsDestroyed) return;
        _background.Picture = World.Current.Pictures[_style.Field];
        _edit.SetCursor(_edit.Cursor);
        Show();
        FocusLost?.Invoke();
    }

    protected override void OnEnabled()
    {
        if (StartsFocused) TakeFocus();
        else Show();
    }

    protected override void OnDisabled()
    {
        if (IsFocused) FocusedField.Current.Field = null;
    }

    protected override void OnUpdate()
    {
        if (!IsFocused) return;
        if (World.Input.PointerWentDown && !Thing.Box!.Covers(World.Input.Pointer))
        {
            FocusedField.Current.Field = null;
            return;
        }

        var before = _edit.Text;
        Type();
        MoveCursor();
        if (_edit.Text != before) _changed(_edit.Text);
        Show();
        if (World.Input.WasPressed(Key.Tab) && Clock.RealNow > _focusedAt) FocusNext(); // ignores the Tab key press that has just given the focus to this field
        else if (World.Input.WasPressed(Key.Enter) && !(StartsFocused && Clock.RealNow - _focusedAt < IgnoreEnterSeconds)) Enter();
    }

    private void TakeFocus()
    {
        FocusedField.Current.Field = this;
        _edit.SelectAll();
        Show();
    }

    private void Enter()
    {
        FocusedField.Current.Field = null;
        Entered?.Invoke();
    }

    private void Type()
    {
        foreach (var character in World.Input.Typed)
        {
            if (character == Backspace) _edit.Erase(-1);
            else if (!World.Input.HasControl && !char.IsControl(character) && _isAllowed(character)) _edit.Write($"{character}");
        }
    }

    private void MoveCursor()
    {
        var (selects, byWords) = (World.Input.HasShift, World.Input.HasControl);
        if (_keys.IsPressedOrRepeated(World, Key.Left)) _edit.MoveCursor(-1, selects, byWords);
        if (_keys.IsPressedOrRepeated(World, Key.Right)) _edit.MoveCursor(1, selects, byWords);
        if (_keys.IsPressedOrRepeated(World, Key.Home)) _edit.SetCursor(0, selects);
        if (_keys.IsPressedOrRepeated(World, Key.End)) _edit.SetCursor(_edit.Text.Length, selects);
        if (_keys.IsPressedOrRepeated(World, Key.Delete)) _edit.Erase(1);
        if (!World.Input.HadControl) return;
        if (World.Input.WasPressed(Key.A)) _edit.SelectAll();
        if ((World.Input.WasPressed(Key.C) || World.Input.WasPressed(Key.X)) && _edit.HasSelection) World.Copy(_edit.Selected);
        if (World.Input.WasPressed(Key.X) && _edit.HasSelection) _edit.Erase(1);
        if (World.Input.WasPressed(Key.V)) _edit.Write(string.Concat(World.Paste().Where(character => !char.IsControl(character) && _isAllowed(character))));
    }

    /// <summary>Moves the focus to the next field. If there is only this one, moves it to the buttons, if they support the keyboard.</summary>
    private void FocusNext()
    {
        var next = NextField();
        if (next == this && Thing.FindAbove<Focus>() is { } focus)
        {
            FocusedField.Current.Field = null;
            focus.MoveToNext(_pointerInput);
        }
        else
        {
            next?.TakeFocus();
        }
    }

    /// <summary>Returns the next field, or the previous one if Shift is held.</summary>
    private TextField? NextField()
    {
        var fields = Thing.FindAbove<Canvas>()?.Thing.FindAllBelow<TextField>() ?? [];
        var step = World.Input.HasShift ? fields.Count - 1 : 1;
        return fields.Count == 0 ? null : fields[(fields.IndexOf(this) + step) % fields.Count];
    }

    /// <summary>Moves the cursor to the pointer.</summary>
    private void PlaceCursor(bool selects)
    {
        var x = _line.FromWorld(World.Input.Pointer).X - _line.Box!.Rect.X;
        var index = Enumerable.Range(0, _edit.Text.Length + 1).MinBy(index => Math.Abs(PositionOf(index) - x));
        FocusedField.Current.Field = this;
        _edit.SetCursor(index, selects);
        Show();
    }

    private void Show()
    {
        _text.Text = WithoutTags(_edit.Text);
        if (!IsLive) return;
        var (first, last) = VisibleRange();
        var (left, width) = (PositionOf(first), PositionOf(last) - PositionOf(first));
        _text.Text = WithoutTags(_edit.Text[first..last]);
        _line.Box!.Offset = new((IsCentered ? Math.Max(0, (VisibleWidth - width) / 2) : 0) - left, 0);
        var spare = _style.LetterSize / 10; // makes the label a bit wider than the measured text, which would otherwise get a line break
        (_text.Thing.Box!.Size, _text.Thing.Box.Offset) = (new(width + spare, _text.Thing.Box.Size.Y), new(left, 0));
        var (start, end) = (Math.Clamp(_edit.Selection.Start, first, last), Math.Clamp(_edit.Selection.End, first, last));
        _selection.Active = IsFocused && start < end;
        (_selection.Box!.Size, _selection.Box.Offset) = (new(PositionOf(end) - PositionOf(start), _selection.Box.Size.Y), new(PositionOf(start), 0));
        _caret.Box!.Offset = new(PositionOf(_edit.Cursor) - 1, 0);
        var isVisible = IsFocused && (Clock.RealNow - _focusedAt) % (2 * BlinkSeconds) < BlinkSeconds;
        if (_caret.Active != isVisible) _caret.Active = isVisible;
    }

    /// <summary>Returns the range of characters that fit into the field: around the cursor while the player is typing, otherwise from the start.</summary>
    private (int First, int Last) VisibleRange()
    {
        var (first, last) = (0, _edit.Text.Length);
        var cursor = IsFocused ? _edit.Cursor : 0;
        while (first < cursor && (PositionOf(cursor) - PositionOf(first) > VisibleWidth - 4 || TextEdit.IsInsideEmoji(_edit.Text, first))) first++;
        while (last > first && (PositionOf(last) - PositionOf(first) > VisibleWidth || TextEdit.IsInsideEmoji(_edit.Text, last))) last--;
        return (first, last);
    }

    // Returns the horizontal position of a character. Measures the text before it with a "|" at the end, because trailing blanks don't count.
    private float PositionOf(int index)
    {
        _ruler.Text = WithoutTags(_edit.Text[..index]) + "|";
        var width = _ruler.Extent.X;
        _ruler.Text = "|";
        return width - _ruler.Extent.X;
    }

    // Replaces "<" with a similar character, because it would start a formatting tag.
    private static string WithoutTags(string text) => text.Replace('<', '‹');

    private Thing Bar(string name, Color color, float width)
    {
        var bar = new Thing(name, Box.Left(width, _style.LetterSize * 1.2f), Image.Of(color));
        bar.Find<Image>()!.TakesTouches = false;
        bar.Box!.Pivot = new(0, 0.5f);
        return bar;
    }

    /// <summary>Handles clicks and drags in the field. If the player selects the field with the keyboard, it gets the focus.</summary>
    private sealed class PointerInput(TextField field) : Button
    {
        protected override bool TakesDrag(Vector2 drag) => true;

        protected override void OnPressed() => field.PlaceCursor(selects: false);

        protected override void OnDragged() => field.PlaceCursor(selects: true);

        protected override void OnClicked()
        {
            if (!field.IsFocused) field.TakeFocus();
        }
    }
}
