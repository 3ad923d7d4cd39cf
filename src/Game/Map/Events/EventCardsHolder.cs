namespace Custom;

/// <summary>
/// The page of events, with a card for each open event and for the next ones to open. Events with something to do or to claim come
/// first. Wide windows show two cards side by side.
/// </summary>
public sealed class EventCardsHolder : Part, IEventView
{
    private const float RefreshSeconds = 0.5f;
    private const int MaxUpcoming = 2;

    private readonly List<EventItem> _eventItems;
    private readonly Grid _cards = new(columns: 1, gap: 12) { Align = Align.Top };
    private readonly Thing _list;
    private readonly Thing _view; // clips the land, which is wider than the page
    private readonly Mask _edges = new(World.Current.Pictures.Plain);
    private bool _isSliding;
    private double _nextRefresh;

    public EventCardsHolder(params IReadOnlyList<GameEvent> events) : base("Events", Box.Fill())
    {
        var shown = events.Count > 0 ? events : GameEvents.All;
        _eventItems = [.. shown.Where(gameEvent => gameEvent.HasCard).Select(gameEvent => new EventItem(gameEvent))];
        _list = new("List", Box.Fill(-Canvas.Width / 2, 130, -Canvas.Width / 2, 190), new Scroll(Vector2.UnitY), _cards); // wide enough for two adjacent cards
        foreach (var item in _eventItems) _list.Add(item);
        _list.Add(new Thing("ComingSoon", new Box(640, 220), new Image("event_card_locked"))
        {
            new Thing("Picture", Box.TopLeft(150, 156, 37, 26), new Image("mascot_think") { TakesTouches = false, Shape = ImageShape.Fitted }),
            new Thing("Title", Box.TopLeft(380, 44, 232, 54), new Label("More events", 38, GameText.OnCream) { Align = Align.Left }),
            new Thing("Note", Box.TopLeft(380, 44, 236, 135), new Label("They are in the oven!", 26, GameText.OnCream) { Align = Align.Left }),
        });
        _list.ClipAtEdges();
        Add(new SortGroup()); // keeps the land of this page above the map
        var land = new Thing("Land") { Scale = new(Picture.PerWorldUnit) };
        land.Add(new Landscape(Land.OfLevel(1).Landscape));
        _view = new("View", new Box(0, 0), new ScreenFitter(isWide: true), _edges) { land };
        Add(_view, _list, new TitleHolder(Box.Top(480, 110, y: 84), 50, "Events").Thing);
    }

    /// <summary>Number of things that the player can claim or do on the page.</summary>
    public int PendingCount
    {
        get
        {
            var count = 0;
            _eventItems.Refresh(item => count += item.PendingCount);
            return count;
        }
    }

    protected override void OnEnabled()
    {
        foreach (var controller in EventController.ManagedEvents) controller.AddView(this);
        Redraw();
    }

    protected override void OnDisabled()
    {
        foreach (var controller in EventController.ManagedEvents) controller.RemoveView(this);
    }

    protected override void OnUpdate()
    {
        _cards.PerLine = Canvas.PerLine(World);
        if (_isSliding != (Thing.Position.X != 0)) ToggleLandClipping();
        if (Clock.Now >= _nextRefresh) Redraw();
    }

    // The land is wider than the page and would cover the map while the page slides. When the page stands still, clipping would only cost time.
    private void ToggleLandClipping()
    {
        _isSliding = !_isSliding;
        foreach (var drawable in _view.FindAllBelow<Drawable>(hiddenToo: true)) drawable.Clipping = _isSliding ? new(_edges) : default;
    }

    // Redraws all cards, and moves those of events that have opened or closed.
    public void Redraw()
    {
        _nextRefresh = Clock.Now + RefreshSeconds;
        var upcoming = _eventItems.Where(item => item.LevelToWin > 0).OrderBy(item => item.LevelToWin).ToList();
        foreach (var item in _eventItems) item.IsFar = upcoming.IndexOf(item) >= MaxUpcoming;
        _eventItems.Refresh(item => item.Redraw());
        var place = 0;
        var inOrder = _eventItems.OrderBy(item => !item.IsOpen).ThenBy(item => item.IsPaused)
            .ThenBy(item => item.PendingCount == 0).ThenBy(item => !item.EndsToday);
        foreach (var item in inOrder)
        {
            if (item.Thing.Index != place) item.Thing.Index = place;
            place++;
        }
    }
}
