namespace Custom;

/// <summary>
/// A field to write into. A click or the Tab key chooses it; then one writes anywhere in its text, selects, copies and pastes.
/// Enter ends that, and so does a click elsewhere.
/// </summary>
public sealed class TextField : Part
{
    private const char Backspace = '\b';
    private const float BlinkSeconds = 0.5f;
    private const float DoublePress = 0.5f; // seconds: its second Enter isn't meant for a field that has come with the first one
    private const float RimShare = 0.45f; // of the letters, on both sides of the text

    private static readonly Color Ink = Color.Parse("#5B3220"), Marker = Color.Parse("#A8D4F7");

    private readonly TextEdit _edit = new();
    private readonly WidgetStyle _style;
    private readonly Image _plate;
    private readonly Thing _line; // begins where the text does, which may be left of the field
    private readonly Label _words;
    private readonly Label _ruler;
    private readonly Thing _caret;
    private readonly Thing _marker;
    private readonly Hand _hand;
    private readonly HeldKeys _keys = new();
    private readonly Func<char, bool> _takes;
    private readonly Action<string> _changed;
    private double _chosenAt;

    /// <param name="takes">Which characters may be written.</param>
    /// <param name="changed">Told the whole text after each change.</param>
    /// <param name="style">Null for what players see.</param>
    public TextField(Box place, Func<char, bool> takes, Action<string> changed, WidgetStyle? style = null) : base("Field", place)
    {
        (_takes, _changed, _style, _hand) = (takes, changed, style ?? WidgetStyle.Game, new(this));
        _plate = new(_style.Field);
        _words = new("", _style.LetterSize, GameText.OnCream) { Align = Align.Left };
        _ruler = new("", _style.LetterSize, GameText.OnCream);
        _caret = Bar("Caret", Ink, 2 + _style.LetterSize / 16);
        _marker = Bar("Marker", Marker, 0);
        _line = new("Line", Box.Fill())
        {
            _marker,
            new Thing("Text", new Box(0, _style.LetterSize * 1.5f) { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), Pivot = new(0, 0.5f) }, _words),
            _caret,
        };
        Add(_plate);
        Add(new Thing("Room", Box.Fill(_style.LetterSize * RimShare, 4, _style.LetterSize * RimShare, 4)) { _line },
            new Thing("Hand", Box.Fill(), new TouchArea(), _hand));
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

    /// <inheritdoc cref="TextEdit.Most"/>
    public int Most { init => _edit.Most = value; }

    /// <summary>One can write at once: the player has nothing else to do there.</summary>
    public bool StartsChosen { get; init; }

    /// <summary>What is written stands in the middle, as long as there is room.</summary>
    public bool IsCentered { get; init; }

    /// <summary>The player has pressed Enter.</summary>
    public Action? Entered { get; init; }

    /// <summary>He writes somewhere else from now on.</summary>
    public Action? Left { get; init; }

    private bool IsChosen => ChosenField.Current.Field == this;

    private float Room => _line.Parent!.Box!.Rect.Width;

    /// <summary>Ctrl and this key do something in the text.</summary>
    internal static bool NeedsWithControl(Key key) => key is Key.A or Key.C or Key.X or Key.V or Key.Left or Key.Right or Key.Home or Key.End or Key.Delete;

    internal void OnChosen()
    {
        _chosenAt = Clock.RealNow;
        _plate.Picture = World.Pictures[_style.ChosenField];
        Show();
    }

    internal void OnLeft()
    {
        if (Thing.IsGone) return;
        _plate.Picture = World.Current.Pictures[_style.Field];
        _edit.Place(_edit.Cursor);
        Show();
        Left?.Invoke();
    }

    protected override void OnEnabled()
    {
        if (StartsChosen) Choose();
        else Show();
    }

    protected override void OnDisabled()
    {
        if (IsChosen) ChosenField.Current.Field = null;
    }

    protected override void OnUpdate()
    {
        if (!IsChosen) return;
        if (World.Input.PointerWentDown && !Thing.Box!.Covers(World.Input.Pointer))
        {
            ChosenField.Current.Field = null;
            return;
        }

        var before = _edit.Text;
        Type();
        Steer();
        if (_edit.Text != before) _changed(_edit.Text);
        Show();
        if (World.Input.WasPressed(Key.Tab) && Clock.RealNow > _chosenAt) GoOn(); // one that was just chosen sees the same key
        else if (World.Input.WasPressed(Key.Enter) && !(StartsChosen && Clock.RealNow - _chosenAt < DoublePress)) Enter();
    }

    private void Choose()
    {
        ChosenField.Current.Field = this;
        _edit.SelectAll();
        Show();
    }

    private void Enter()
    {
        ChosenField.Current.Field = null;
        Entered?.Invoke();
    }

    private void Type()
    {
        foreach (var character in World.Input.Typed)
        {
            if (character == Backspace) _edit.Erase(-1);
            else if (!World.Input.HasControl && !char.IsControl(character) && _takes(character)) _edit.Write($"{character}");
        }
    }

    private void Steer()
    {
        var (selects, byWords) = (World.Input.HasShift, World.Input.HasControl);
        if (_keys.Ticks(World, Key.Left)) _edit.Go(-1, selects, byWords);
        if (_keys.Ticks(World, Key.Right)) _edit.Go(1, selects, byWords);
        if (_keys.Ticks(World, Key.Home)) _edit.Place(0, selects);
        if (_keys.Ticks(World, Key.End)) _edit.Place(_edit.Text.Length, selects);
        if (_keys.Ticks(World, Key.Delete)) _edit.Erase(1);
        if (!World.Input.HadControl) return;
        if (World.Input.WasPressed(Key.A)) _edit.SelectAll();
        if ((World.Input.WasPressed(Key.C) || World.Input.WasPressed(Key.X)) && _edit.HasSelection) World.Copy(_edit.Selected);
        if (World.Input.WasPressed(Key.X) && _edit.HasSelection) _edit.Erase(1);
        if (World.Input.WasPressed(Key.V)) _edit.Write(string.Concat(World.Paste().Where(character => !char.IsControl(character) && _takes(character))));
    }

    /// <summary>To the next field. From the only one the keys go on to the buttons, where they lead there.</summary>
    private void GoOn()
    {
        var next = Next();
        if (next == this && Thing.FindAbove<Focus>() is { } focus)
        {
            ChosenField.Current.Field = null;
            focus.GoOn(_hand);
        }
        else
        {
            next?.Choose();
        }
    }

    /// <summary>The field after this one; the one before it with Shift.</summary>
    private TextField? Next()
    {
        var fields = Thing.FindAbove<Canvas>()?.Thing.FindAllBelow<TextField>() ?? [];
        var step = World.Input.HasShift ? fields.Count - 1 : 1;
        return fields.Count == 0 ? null : fields[(fields.IndexOf(this) + step) % fields.Count];
    }

    /// <summary>The pointer has chosen a place in the text.</summary>
    private void Point(bool selects)
    {
        var x = _line.FromWorld(World.Input.Pointer).X - _line.Box!.Rect.X;
        var place = Enumerable.Range(0, _edit.Text.Length + 1).MinBy(place => Math.Abs(XOf(place) - x));
        ChosenField.Current.Field = this;
        _edit.Place(place, selects);
        Show();
    }

    private void Show()
    {
        _words.Text = Shown(_edit.Text);
        if (!IsLive) return;
        var (first, last) = Seen();
        var (left, width) = (XOf(first), XOf(last) - XOf(first));
        _words.Text = Shown(_edit.Text[first..last]);
        _line.Box!.Offset = new((IsCentered ? Math.Max(0, (Room - width) / 2) : 0) - left, 0);
        var spare = _style.LetterSize / 10; // beside the ruler's bar a line seems a hair shorter than it is, and would break
        (_words.Thing.Box!.Size, _words.Thing.Box.Offset) = (new(width + spare, _words.Thing.Box.Size.Y), new(left, 0));
        var (start, end) = (Math.Clamp(_edit.Selection.Start, first, last), Math.Clamp(_edit.Selection.End, first, last));
        _marker.Active = IsChosen && start < end;
        (_marker.Box!.Size, _marker.Box.Offset) = (new(XOf(end) - XOf(start), _marker.Box.Size.Y), new(XOf(start), 0));
        _caret.Box!.Offset = new(XOf(_edit.Cursor) - 1, 0);
        var isSeen = IsChosen && (Clock.RealNow - _chosenAt) % (2 * BlinkSeconds) < BlinkSeconds;
        if (_caret.Active != isSeen) _caret.Active = isSeen;
    }

    /// <summary>The letters for which there is room: those around the cursor while one writes, else the first.</summary>
    private (int First, int Last) Seen()
    {
        var (first, last) = (0, _edit.Text.Length);
        var cursor = IsChosen ? _edit.Cursor : 0;
        while (first < cursor && XOf(cursor) - XOf(first) > Room - 4) first++;
        while (last > first && XOf(last) - XOf(first) > Room) last--;
        return (first, last);
    }

    // A bar behind it: blanks at the end count too.
    private float XOf(int place)
    {
        _ruler.Text = Shown(_edit.Text[..place]) + "|";
        var width = _ruler.Extent.X;
        _ruler.Text = "|";
        return width - _ruler.Extent.X;
    }

    // What looks like a tag is none.
    private static string Shown(string text) => text.Replace('<', '‹');

    private Thing Bar(string name, Color color, float width)
    {
        var bar = new Thing(name, Box.Left(width, _style.LetterSize * 1.2f), Image.Of(color));
        bar.Find<Image>()!.TakesTouches = false;
        bar.Box!.Pivot = new(0, 0.5f);
        return bar;
    }

    /// <summary>Feels the pointer in the field. Keys that have led there choose it as they press a button.</summary>
    private sealed class Hand(TextField field) : Button
    {
        protected override bool TakesDrag(Vector2 drag) => true;

        protected override void OnPressed() => field.Point(selects: false);

        protected override void OnDragged() => field.Point(selects: true);

        protected override void OnClicked()
        {
            if (!field.IsChosen) field.Choose();
        }
    }
}
