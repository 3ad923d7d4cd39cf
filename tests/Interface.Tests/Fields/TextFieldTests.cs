namespace Custom.Tests.Fields;

public sealed class TextFieldTests
{
    private readonly List<string> _changes = [];
    private GameStage _game;
    private TextField _first;
    private TextField _second;
    private string _clipboard = "";

    [SetUp]
    public void Open()
    {
        _changes.Clear();
        _game = new();
        (_game.World.Copy, _game.World.Paste) = (text => _clipboard = text, () => _clipboard);
        _first = new(new(300, 60, 0, 100), character => character != '!', _changes.Add) { Text = "one two" };
        _second = new(new(300, 60, 0, -100), char.IsAsciiDigit, _changes.Add) { Text = "12" };
        _game.World.Scenes.Active.Root.Add(new Thing("Canvas", new Canvas()) { _first, _second });
        _game.Step(2);
    }

    [TearDown]
    public void Close() => _game.Dispose();

    [Test]
    public void Keys_go_to_the_focused_field_and_tab_moves_the_focus()
    {
        Type("a");
        Assert.That(_changes, Is.Empty, "no field has the focus");
        _game.Click(_first.Thing);
        Press(Key.End);
        Type("!x");
        Press(Key.Tab);
        Type("a7");
        Assert.That((_first.Text, _second.Text, FocusedField.IsTyping), Is.EqualTo(("one twox", "7", true)), "the old text was selected");
        _game.Click(new Vector2(0, 5));
        Type("8");
        Assert.That((_second.Text, FocusedField.IsTyping), Is.EqualTo(("7", false)));
    }

    [Test]
    public void Text_is_inserted_at_the_pointer_and_can_be_cut_and_pasted()
    {
        var edge = _first.Thing.WorldPosition - new Vector2(1.45f, 0);
        _game.Click(edge);
        Type(">");
        Assert.That(_first.Text, Is.EqualTo(">one two"));
        _game.World.Input.ReportKeyDown(Key.LeftControl);
        Press(Key.A);
        Press(Key.X);
        Press(Key.V);
        Press(Key.V);
        _game.World.Input.ReportKeyUp(Key.LeftControl);
        Assert.That(_first.Text, Is.EqualTo(">one two>one two"));
    }

    [Test]
    public void Typing_replaces_the_initial_text()
    {
        TextField field = new(new(300, 60), _ => true, _changes.Add) { Text = "Player12", StartsFocused = true };
        _first.Thing.Parent!.Add(field);
        _game.Step();
        Type("Kim");
        Assert.That(field.Text, Is.EqualTo("Kim"));
    }

    [Test]
    public void Enter_is_ignored_right_after_the_field_appears()
    {
        var answers = 0;
        _first.Thing.Parent!.Add(new TextField(new(300, 60), _ => true, _changes.Add) { StartsFocused = true, Entered = () => answers++ });
        _game.Step(10);
        Press(Key.Enter);
        Assert.That((answers, FocusedField.IsTyping), Is.EqualTo((0, true)));
        _game.Step(Clock.Rate);
        Press(Key.Enter);
        Assert.That((answers, FocusedField.IsTyping), Is.EqualTo((1, false)));
    }

    [TestCase("Home Delete", "ne two")]
    [TestCase("End Left Left Back", "one wo")]
    [TestCase("End LeftControl+Left Back", "onetwo")]
    [TestCase("Home LeftShift+Right LeftShift+Right Back", "e two")]
    [TestCase("Home LeftShift+End Delete", "")]
    [TestCase("Home Back", "one two")]
    [TestCase("End Left Back", "ab", "a🍓b", TestName = "An emoji is deleted as a whole")]
    [TestCase("Home Right Right Delete", "a🍓", "a🍓b", TestName = "The cursor moves over an emoji in one step")]
    public void Keys_move_the_cursor_and_delete_text(string keys, string expected, string text = "one two")
    {
        _first.Text = text;
        _game.Click(_first.Thing);
        foreach (var chord in keys.Split(' '))
        {
            var held = chord.Split('+').Select(Enum.Parse<Key>).ToArray();
            foreach (var key in held[..^1]) _game.World.Input.ReportKeyDown(key);
            if (held[^1] == Key.Back) Type("\b");
            else Press(held[^1]);
            foreach (var key in held[..^1]) _game.World.Input.ReportKeyUp(key);
        }
        Assert.That(_first.Text, Is.EqualTo(expected));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Long_text_stays_on_one_line(bool isCompact)
    {
        var style = isCompact ? WidgetStyle.Compact : WidgetStyle.Game;
        TextField field = new(new(0, 60), _ => true, _changes.Add, style) { Text = "Ice over fruits: it breaks when the fruits match." };
        _first.Thing.Parent!.Add(field);
        for (var width = 100; width < 400; width++)
        {
            field.Thing.Box!.Size = new(width, 60);
            _game.Step();
            field.Text = field.Text;
            Assert.That(field.Thing.FindAllBelow<Label>().Single().Extent.Y, Is.EqualTo(style.LetterSize), $"{width} wide");
        }
    }

    [Test]
    public void Long_text_is_not_cut_inside_an_emoji()
    {
        _game.Click(_first.Thing);
        _first.Text = string.Concat(Enumerable.Repeat("🍓", 30));
        Assert.That(_first.Thing.FindAllBelow<Label>().Single().Text, Has.Length.LessThan(60).And.StartsWith("🍓"));
    }

    [Test]
    public void Quickly_released_shortcut_still_selects_all()
    {
        _game.Click(_first.Thing);
        _game.World.Input.ReportKeyDown(Key.LeftControl);
        _game.Step();
        _game.World.Input.ReportKeyDown(Key.A);
        _game.World.Input.ReportKeyUp(Key.LeftControl);
        _game.Step();
        Type("x");
        Assert.That(_first.Text, Is.EqualTo("x"));
    }

    private void Type(string text)
    {
        foreach (var character in text) _game.World.Input.ReportTyped(character);
        _game.Step();
    }

    private void Press(Key key)
    {
        _game.World.Input.ReportKeyDown(key);
        _game.World.Input.ReportKeyUp(key);
        _game.Step(2);
    }
}
