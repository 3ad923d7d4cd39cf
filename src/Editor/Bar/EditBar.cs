namespace Custom;

/// <summary>Toolbar at the top of the window, with one row, or two if the window is narrow.</summary>
public sealed class EditBar : Part
{
    public const float RowHeight = 56;

    private const float Step = 47; // distance from one tool's button to the next
    private const float Gap = 14; // additional distance between groups of tools
    private const float LevelWidth = 112;
    private const float ButtonHeight = 40;

    private readonly LevelFileManager _files;
    private readonly IReadOnlyList<Tool> _tools;
    private readonly Label _level = new("", 18, GameText.OnCream);
    private readonly Label _state = new("", 17, TextStyle.Plain) { Align = Align.Right, Shrinks = true };
    private readonly Thing _levelPlate;
    private readonly Thing _statePlate = new("State", new Box(118, 44));
    private readonly Thing _check;
    private readonly Thing _play;
    private readonly ToolButton[] _buttons;
    private string? _shownFault; // error that is shown now: why the unsaved edits can't be written to a draft file

    /// <param name="tools">In display order. The first two open the previous and the next level.</param>
    public EditBar(LevelFileManager files, IReadOnlyList<Tool> tools, Action check, Action play) : base("Bar", new Box(100, RowHeight))
    {
        _files = files;
        _tools = [.. tools.Where(tool => tool.Icon is not null)];
        _buttons = [.. _tools.Select(tool => new ToolButton(tool, new(ToolButton.Width, ToolButton.Width)))];
        _levelPlate = new("Level", new Box(LevelWidth, 32), new Image("edit_field")) { new Thing("Text", _level) };
        _statePlate.Add(_state);
        _check = CompactButton.Make("Check", new(112, ButtonHeight), check, icon: "check");
        _play = CompactButton.Make("Play", new(112, ButtonHeight), play, "edit_button_green", "sign_play");
        Add(new Image("edit_toolbar"));
        foreach (var button in _buttons) Add(button.Thing);
        Add(_levelPlate, _statePlate, _check, _play);
    }

    /// <summary>Positions the tools and buttons, in two rows if the window is narrow.</summary>
    public void Arrange(float width)
    {
        var right = width / 2 - 10;
        var hasTwoRows = width < 1000;
        var top = hasTwoRows ? RowHeight / 2 : 0;
        Put(_play, ref right, top);
        if (hasTwoRows) right = width / 2 - 10;
        Put(_check, ref right, -top);
        Put(_statePlate, ref right, -top);

        var (x, y) = (-width / 2 + 8, top);
        for (var i = 0; i < _buttons.Length; i++)
        {
            if (_tools[i].BeginsGroup) x += Gap;
            if (hasTwoRows && y == top && x + Step > width / 2 - 130) (x, y) = (-width / 2 + 8, -top);
            _buttons[i].Thing.Position = new(x + ToolButton.Width / 2, y + 1);
            x += Step;
            if (i > 0) continue;
            _levelPlate.Position = new(x + LevelWidth / 2, y + 1);
            x += LevelWidth + Step - ToolButton.Width;
        }
    }

    protected override void OnEnabled()
    {
        _files.Level.Changed += Show;
        Show();
    }

    protected override void OnUpdate()
    {
        if (_shownFault != _files.DraftFault) Show();
    }

    protected override void OnDisabled() => _files.Level.Changed -= Show;

    private static void Put(Thing thing, ref float right, float y)
    {
        var width = thing.Box!.Size.X;
        thing.Position = new(right - width / 2, y + 1);
        right -= width + 10;
    }

    private void Show()
    {
        _level.Text = $"Level {_files.LevelIndex}";
        _shownFault = _files.DraftFault;
        _state.Text = _files.IsSaved ? "All saved" : _shownFault is null ? "Not saved yet" : $"Not saved, no draft:\n{_shownFault}";
    }
}
