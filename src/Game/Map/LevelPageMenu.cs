namespace Custom;

/// <summary>
/// The pages around the map, side by side, and the bar below that leads to them. In its middle stands the way into the next
/// level, and on all other pages the way back to the map.
/// </summary>
public sealed class LevelPageMenu : Part
{
    private readonly ScrollPage _pages = new();
    private readonly Tab[] _tabs;
    private readonly Thing _play;
    private readonly TextButton _map;

    /// <param name="play">Leads into the next level.</param>
    /// <param name="pages">From the left, each with its name. The map needs none.</param>
    public LevelPageMenu(TextButton play, params (TYPE Type, string Name, Thing Page)[] pages) : base("Menu", Box.Fill())
    {
        _play = play.Thing;
        _map = new(ButtonStyle.Blue, "Map", Box.Bottom(240, 120, y: 48), () => MoveTo(TYPE.HOME));
        _tabs = [.. pages.Select(page => new Tab(page.Type, page.Name, () => MoveTo(page.Type)))];
        var row = new Thing("Pages", Box.Fill(), _pages);
        Add(row, new("Bar", Box.Bottom(748, 190, y: -62), new Image("panel")));
        foreach (var (_, _, page) in pages) row.Add(page);
        foreach (var tab in _tabs) Thing.Add(tab);
        Add(_play, _map.Thing);
        _pages.Moved += Follow;
    }

    /// <summary>In the order in which they stand.</summary>
    public enum TYPE { STORE, HOME, EVENT }

    public void MoveTo(TYPE type) => _pages.MoveTo(IndexOf(type));

    /// <summary>Opens a page without a glide.</summary>
    public void Show(TYPE type)
    {
        _pages.CurrentIndex = IndexOf(type);
        Follow(_pages.CurrentIndex);
    }

    private int IndexOf(TYPE type) => Array.FindIndex(_tabs, tab => tab.Type == type);

    private void Follow(int index)
    {
        foreach (var tab in _tabs) tab.IsOpen = tab == _tabs[index];
        _play.Active = _tabs[index].Type == TYPE.HOME;
        _map.Thing.Active = !_play.Active;
    }

    /// <summary>A sign and a name on the bar; for the map nothing, which has its button in the middle.</summary>
    private sealed class Tab : Part
    {
        private static readonly Dictionary<TYPE, (string Icon, float X)> Looks = new()
        {
            [TYPE.STORE] = ("tab_icon_store", -240),
            [TYPE.EVENT] = ("tab_icon_events", 240),
        };

        private readonly Thing _plate = new("Plate", Box.Top(92, 92), new Image("button_side") { TakesTouches = false });

        public Tab(TYPE type, string name, Action clicked) : base(name, Box.Bottom(160, 124))
        {
            Type = type;
            Thing.Active = Looks.TryGetValue(type, out var look);
            if (!Thing.Active) return;
            Thing.Box!.Offset += new Vector2(look.X, 0);
            Add(new TouchArea(), new CustomButton(clicked));
            Add(
                _plate,
                new("Icon", Box.Top(80, 80, y: 5), new Image(look.Icon) { TakesTouches = false }),
                new("Text", Box.Bottom(160, 36, y: 2), new Label(name, 28, GameText.OnCream)));
        }

        public TYPE Type { get; }

        public bool IsOpen
        {
            set => _plate.Active = value;
        }
    }
}
