namespace Custom;

/// <summary>The tabs at the lower edge of the screen. One is open, and stands out.</summary>
public sealed class TabBar : Part
{
    private readonly List<Tab> _tabs = [];

    /// <param name="tabs">From the left: the picture of each, and its name.</param>
    public TabBar(params ReadOnlySpan<(string Icon, string Name)> tabs) : base("Tabs", Box.Bottom(Canvas.Width, 130))
    {
        Add(new Image("tab_bar"));
        var width = Canvas.Width / tabs.Length;
        foreach (var (icon, name) in tabs)
        {
            var index = _tabs.Count;
            _tabs.Add(new(icon, name, width, x: width * index, () => Open(index)));
            Add(_tabs[index].Thing);
        }
        Show(0);
    }

    /// <summary>The player has opened another tab.</summary>
    public event Action<int>? Opened;

    public int Current { get; private set; }

    /// <summary>Opens a tab without telling anybody.</summary>
    public void Show(int index)
    {
        Current = index;
        for (var i = 0; i < _tabs.Count; i++) _tabs[i].IsOpen = i == index;
    }

    private void Open(int index)
    {
        if (index == Current) return;
        Show(index);
        Opened?.Invoke(index);
    }

    private sealed class Tab : Part
    {
        private readonly Thing _open;
        private readonly Thing _closed;

        public Tab(string icon, string name, float width, float x, Action clicked) : base(name, Box.BottomLeft(width, 150, x), new CustomButton(clicked))
        {
            _open = Face("tab_on", new(width, 150), iconSize: 96, iconTop: 4, size: 32, textBottom: 10);
            _closed = Face("tab_off", Box.Bottom(width - 8, 104, y: 4), iconSize: 74, iconTop: 3, size: 26, textBottom: 2);
            Add(_closed, _open);

            Thing Face(string picture, Box place, float iconSize, float iconTop, float size, float textBottom) => new(picture, place, new Image(picture))
            {
                new Thing("Icon", Box.Top(iconSize, iconSize, y: iconTop), new Image(icon) { TakesTouches = false }),
                new Thing("Text", Box.Bottom(width - 20, 40, y: textBottom), new Label(name, size, GameText.OnCream)),
            };
        }

        public bool IsOpen
        {
            set => (_open.Active, _closed.Active) = (value, !value);
        }
    }
}
