namespace Custom;

/// <summary>
/// The map with a page on each side, and the bar at the bottom that leads to them. The button in the middle of the bar starts the
/// next level, or leads back to the map from the other pages.
/// </summary>
public sealed class LevelPageMenu : Part
{
    private readonly ScrollPage _pages = new();
    private readonly StoreFront _store;
    private readonly Dictionary<TYPE, BarButton> _tabs;
    private readonly Thing _play;
    private readonly TextButton _map;

    /// <param name="play">Starts the next level.</param>
    /// <param name="store">The page to the left of the map.</param>
    /// <param name="map">The page in the middle, which is shown first.</param>
    /// <param name="events">The page to the right of the map.</param>
    public LevelPageMenu(TextButton play, StoreFront store, Thing map, EventCardsHolder events) : base("Menu", Box.Fill())
    {
        _store = store;
        _play = play.Thing;
        _map = new(ButtonStyle.Blue, "Map", Box.Bottom(240, 120, y: 48), () => MoveTo(TYPE.HOME));
        _tabs = new()
        {
            [TYPE.STORE] = new("Shop", "tab_icon_store", -282, () => MoveTo(TYPE.STORE)),
            [TYPE.EVENT] = new("Events", "tab_icon_events", 282, () => MoveTo(TYPE.EVENT), () => events.PendingCount),
        };
        Add(
            new Thing("Pages", Box.Fill(), _pages) { store.Thing, map, events.Thing },
            new("Bar", Box.Bottom(748, 190, y: -62), new Image("panel")),
            _tabs[TYPE.STORE].Thing,
            new BarButton("Bag", "item_bag", -170, () => InventoryPopup.Kind.Show().Forget()).Thing,
            new BarButton("Ranks", "crown", 170, SocialPopup.ShowLeaderboardUI).Thing,
            _tabs[TYPE.EVENT].Thing,
            _play, _map.Thing);
        _pages.OnMoveTo += UpdateBar;
    }

    /// <summary>The pages from left to right.</summary>
    public enum TYPE { STORE, HOME, EVENT }

    /// <summary>True as soon as the menu starts to scroll to the map.</summary>
    public bool IsHome => _play.Active;

    /// <summary>Scrolls to a page. If the shop is open already, scrolls back to its first offers.</summary>
    public void MoveTo(TYPE type)
    {
        if (type == TYPE.STORE && _pages.CurrentIndex == (int)type) _store.SetContentPosToZero();
        _pages.MoveTo((int)type);
    }

    /// <summary>Opens a page without scrolling.</summary>
    public void Show(TYPE type)
    {
        _pages.CurrentIndex = (int)type;
        UpdateBar((int)type);
    }

    private void UpdateBar(int index)
    {
        foreach (var (type, tab) in _tabs) tab.IsOpen = (int)type == index;
        _play.Active = index == (int)TYPE.HOME;
        _map.Thing.Active = !_play.Active;
    }
}
