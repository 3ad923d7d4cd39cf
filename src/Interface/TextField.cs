namespace Custom;

/// <summary>A field to write into. It hears the keyboard as long as it is there.</summary>
public sealed class TextField : Part
{
    private const char Backspace = '\b';
    private const float BlinkSeconds = 0.5f;

    private readonly Label _words = new("", 40, GameText.OnCream) { Shrinks = true };
    private readonly Thing _caret = new("Caret", new Box(4, 40), Image.Of(Color.Parse("#5B3220")));
    private readonly Func<char, bool> _takes;
    private readonly Action<string> _changed;

    /// <param name="place">Where it stands.</param>
    /// <param name="takes">Which characters may be written.</param>
    /// <param name="changed">Told the whole text after each change.</param>
    public TextField(Box place, Func<char, bool> takes, Action<string> changed) : base("Field", place)
    {
        (_takes, _changed) = (takes, changed);
        Add(new Image("field_focus"));
        Add(new Thing("Text", Box.Fill(24, 4, 24, 0), _words), _caret);
    }

    /// <summary>What stands there at first.</summary>
    public string Text { init => _words.Text = value; }

    protected override void OnUpdate()
    {
        foreach (var character in World.Input.Typed) Take(character);
        _caret.Position = new(_words.Extent.X / 2 + 4, 0);
        var isSeen = Clock.RealNow % (2 * BlinkSeconds) < BlinkSeconds;
        if (_caret.Active != isSeen) _caret.Active = isSeen;
    }

    private void Take(char character)
    {
        var text = _words.Text;
        if (character == Backspace && text.Length > 0) _words.Text = text[..^1];
        else if (_takes(character)) _words.Text += character;
        if (_words.Text != text) _changed(_words.Text);
    }
}
