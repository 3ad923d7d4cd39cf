namespace Custom;

/// <summary>
/// The pages around the map, side by side, and the bar below that leads to them. In its middle stands the way into the next
/// level, and on all other pages the way back to the map.
/// </summary>
public sealed class LevelPageMenu : Part
{
    private readonly ScrollPage _pages = new();
    private readonly Dictionary<TYPE, BarButton> _tabs;
    private readonly Thing _play;
    private readonly TextButton _map;

    /// <param name="play">Leads into the next level.</param>
    /// <param name="store">To the left of the map.</param>
    /// <param name="map">The player arrives there.</param>
    /// <param name="events">To its right.</param>
    public LevelPageMenu(TextButton play, StoreFront store, Thing map, EventCardsHolder events) : base("Menu", Box.Fill())
    {
        _play = play.Thing;
        _map = new(ButtonStyle.Blue, "Map", Box.Bottom(240, 120, y: 48), () => MoveTo(TYPE.HOME));
        _tabs = new()
        {
            [TYPE.STORE] = new("Shop", "tab_icon_store", -282, () => OpenStore(store)),
            [TYPE.EVENT] = new("Events", "tab_icon_events", 282, () => MoveTo(TYPE.EVENT), () => events.Waiting),
        };
        Add(
            new Thing("Pages", Box.Fill(), _pages) { store.Thing, map, events.Thing },
            new("Bar", Box.Bottom(748, 190, y: -62), new Image("panel")),
            _tabs[TYPE.STORE].Thing,
            new BarButton("Bag", "item_bag", -170, () => InventoryPopup.Kind.Show().Forget()).Thing,
            new BarButton("Ranks", "crown", 170, SocialPopup.ShowLeaderboardUI).Thing,
            _tabs[TYPE.EVENT].Thing,
            _play, _map.Thing);
        _pages.OnMoveTo += Follow;
    }

    /// <summary>Its pages, in the order in which they stand.</summary>
    public enum TYPE { STORE, HOME, EVENT }

    /// <summary>The player is on the map, or on his way there.</summary>
    public bool IsHome => _play.Active;

    public void MoveTo(TYPE type) => _pages.MoveTo((int)type);

    /// <summary>Opens a page without a glide.</summary>
    public void Show(TYPE type)
    {
        _pages.CurrentIndex = (int)type;
        Follow((int)type);
    }

    // Who is there already looks at its first offers again.
    private void OpenStore(StoreFront store)
    {
        if (_pages.CurrentIndex == (int)TYPE.STORE) store.SetContentPosToZero();
        MoveTo(TYPE.STORE);
    }

    private void Follow(int index)
    {
        foreach (var (type, tab) in _tabs) tab.IsOpen = (int)type == index;
        _play.Active = index == (int)TYPE.HOME;
        _map.Thing.Active = !_play.Active;
    }
}
