namespace Custom;

/// <summary>
/// The page of events: a card for each that is open, first those in which something waits or can be done today, and for the next
/// that open. Wide windows show two side by side.
/// </summary>
public sealed class EventCardsHolder : Part, IEventView
{
    private const float BetweenLooks = 0.5f; // seconds
    private const int MostToCome = 2;

    private readonly List<EventItem> _eventItems;
    private readonly Grid _cards = new(columns: 1, gap: 12) { Align = Align.Top };
    private readonly Thing _list;
    private readonly Thing _view; // as wide as the page: the land in it is wider
    private readonly Mask _edges = new(World.Current.Pictures.Plain);
    private bool _isGliding;
    private double _nextLook;

    public EventCardsHolder(params IReadOnlyList<GameEvent> events) : base("Events", Box.Fill())
    {
        _eventItems = [.. (events.Count > 0 ? events : GameEvents.All).Where(one => one.HasCard).Select(one => new EventItem(one))];
        _list = new("List", Box.Fill(-Canvas.Width / 2, 130, -Canvas.Width / 2, 190), new Scroll(Vector2.UnitY), _cards); // two cards wide
        foreach (var item in _eventItems) _list.Add(item);
        _list.Add(new Thing("ComingSoon", new Box(640, 220), new Image("event_card_locked"))
        {
            new Thing("Picture", Box.TopLeft(150, 156, 37, 26), new Image("mascot_think") { TakesTouches = false, Shape = ImageShape.Whole }),
            new Thing("Title", Box.TopLeft(380, 44, 232, 54), new Label("More events", 38, GameText.OnCream) { Align = Align.Left }),
            new Thing("Note", Box.TopLeft(380, 44, 236, 135), new Label("They are in the oven!", 26, GameText.OnCream) { Align = Align.Left }),
        });
        _list.CutAtEdges();
        Add(new SortGroup()); // else the map would lie over its land
        var land = new Thing("Land") { Scale = new(Picture.PerWorldUnit) };
        land.Add(new Landscape(Land.OfLevel(1).Landscape));
        _view = new("View", new Box(0, 0), new ScreenSize(isWide: true), _edges) { land };
        Add(_view, _list, new TitleHolder(Box.Top(480, 110, y: 84), 50, "Events").Thing);
    }

    /// <summary>How much the player can take or do there.</summary>
    public int Waiting
    {
        get
        {
            var count = 0;
            _eventItems.Refresh(item => count += item.Waiting);
            return count;
        }
    }

    protected override void OnEnabled()
    {
        foreach (var one in EventController.ManagedEvents) one.AddView(this);
        Redraw();
    }

    protected override void OnDisabled()
    {
        foreach (var one in EventController.ManagedEvents) one.RemoveView(this);
    }

    protected override void OnUpdate()
    {
        _cards.PerLine = Canvas.PerLine(World);
        if (_isGliding != (Thing.Position.X != 0)) CutLand();
        if (Clock.Now >= _nextLook) Redraw();
    }

    // It would hide the map until all has come to rest. From then on a cut would only cost time.
    private void CutLand()
    {
        _isGliding = !_isGliding;
        foreach (var drawable in _view.FindAllBelow<Drawable>(hiddenToo: true)) drawable.Cut = _isGliding ? new(_edges) : default;
    }

    // Opened or closed since the last time, cards change their places.
    public void Redraw()
    {
        _nextLook = Clock.Now + BetweenLooks;
        var toCome = _eventItems.Where(item => item.LevelToWin > 0).OrderBy(item => item.LevelToWin).ToList();
        foreach (var item in _eventItems) item.IsFar = toCome.IndexOf(item) >= MostToCome;
        _eventItems.Refresh(item => item.Redraw());
        var place = 0;
        var inOrder = _eventItems.OrderBy(item => !item.IsOpen).ThenBy(item => item.IsResting)
            .ThenBy(item => item.Waiting == 0).ThenBy(item => !item.EndsToday);
        foreach (var item in inOrder)
        {
            if (item.Thing.Index != place) item.Thing.Index = place;
            place++;
        }
    }
}
