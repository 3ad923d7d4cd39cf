using VelModule.Core;

namespace Custom;

/// <summary>Drop-down list.</summary>
public sealed class DropDown : Part, IEscapeListener
{
    private const int MaxVisibleRows = 8;

    private readonly WidgetStyle _style;
    private readonly Label _text;
    private readonly IReadOnlyList<string> _options;
    private readonly Action<int> _changed;
    private readonly Func<int, Box, Thing?>? _iconOf;
    private Thing? _icon;
    private Thing? _list;

    /// <param name="iconOf">Creates the icon for the option with this index. Returns null if the option has none.</param>
    public DropDown(
        Box place, IReadOnlyList<string> options, int selected, Action<int> changed, WidgetStyle? style = null, Func<int, Box, Thing?>? iconOf = null)
        : base("DropDown", place)
    {
        _style = style ?? WidgetStyle.Game;
        _options = options;
        _changed = changed;
        _iconOf = iconOf;
        _text = new("", _style.LetterSize, GameText.OnCream) { Align = Align.Left, Shrinks = true };
        Add(new Image(_style.DropDown), new CustomButton(Toggle), new SortGroup());
        Add(new Thing("Text", Box.Fill(), _text));
        SelectedIndex = selected;
    }

    public int SelectedIndex
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _text.Text = _options.ElementAtOrDefault(value) ?? "";
            _icon?.DestroyNow();
            _icon = IconOf(value, _style.LetterSize * 0.35f, y: 1);
            if (_icon is not null) Thing.Add(_icon);
            var (left, right) = (_style.LetterSize * 0.6f + (_icon is null ? 0 : IconSize), Thing.Box!.Size.Y);
            (_text.Thing.Box!.Size, _text.Thing.Box.Offset) = (Thing.Box.Size - new Vector2(left + right, 4), new((left - right) / 2, 2));
        }
    } = int.MinValue; // no option is selected yet

    public bool IsOpen => _list.Exists();

    private float IconSize => _style.RowHeight * 0.84f;

    protected override void OnUpdate()
    {
        if (_list.Exists() && World.Input.PointerWentDown && !_list.Box!.Covers(World.Input.Pointer) && !Thing.Box!.Covers(World.Input.Pointer)) Close();
    }

    protected override void OnDisabled() => Close();

    void IEscapeListener.OnEscape() => Close();

    private void Toggle()
    {
        if (IsOpen) Close();
        else Open();
    }

    /// <summary>Opens the list below the field, or above it if there is no room below.</summary>
    public void Open()
    {
        var (size, rim) = (Thing.Box!.Size, _style.ListRim);
        var height = Math.Min(_options.Count, MaxVisibleRows) * _style.RowHeight + 2 * rim;
        var isBelow = Thing.PointToWorld(new(0, -size.Y / 2 - height)).Y > -World.Screen.Y / 2;
        var rows = new RowList(new(size.X - 2 * rim, height - 2 * rim), style: _style);
        rows.Fill(_options.Select(Row));
        _list = new("Options", new Box(size.X, height, 0, (size.Y + height) / 2 * (isBelow ? -1 : 1)), new Image(_style.List), new UIBlocker()) { rows };
        Thing.Add(_list);
        Thing.Find<SortGroup>()!.Order = 1; // draws the open list above the controls next to it
        if (SelectedIndex >= 0 && SelectedIndex < rows.Rows.Count) rows.Show(rows.Rows[SelectedIndex]);
        EscapeButtonHandler.Instance.PushListener(this);
    }

    private void Close()
    {
        if (!_list.Exists()) return;
        _list.Destroy();
        Thing.Find<SortGroup>()!.Order = 0;
        EscapeButtonHandler.Instance.Remove(this);
    }

    private Thing Row(string option, int index)
    {
        var highlight = new Thing("Highlight", Box.Fill(), new Image(_style.Row) { TakesTouches = false }) { Active = index == SelectedIndex };
        var row = new Thing("Option", new Box(Thing.Box!.Size.X - 2 * _style.ListRim - _style.ScrollWidth - 6, _style.RowHeight),
            new TouchArea(), new CustomButton(() => Select(index)))
        {
            highlight,
            new Thing("Text", Box.Fill(_style.LetterSize * 0.4f + (_iconOf is null ? 0 : IconSize), 0, 0, 0),
                new Label(option, _style.LetterSize, GameText.OnCream) { Align = Align.Left, Shrinks = true }),
        };
        if (IconOf(index, x: 0) is { } icon) row.Add(icon);
        return row;
    }

    private Thing? IconOf(int index, float x, float y = 0) => _iconOf?.Invoke(index, Box.Left(IconSize, IconSize, x, y));

    private void Select(int index)
    {
        Close();
        if (index == SelectedIndex) return;
        SelectedIndex = index;
        _changed(index);
    }
}
