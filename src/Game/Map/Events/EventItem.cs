using Utility;

namespace Custom;

/// <summary>A card on the event page. Closed events show when they open.</summary>
public sealed class EventItem : Part
{
    private readonly GameEvent _event;
    private readonly Image _plate = new();
    private readonly Image _picture = new() { TakesTouches = false, Shape = ImageShape.Fitted };
    private readonly Label _text = new("", 26, GameText.OnCream) { Align = Align.Left };
    private readonly Thing _lock = new("Lock", Box.TopLeft(96, 96, 64, 56), new Image("lock") { TakesTouches = false });
    private readonly Thing? _field; // behind the picture; the card of a closed event has a gray one
    private readonly TextButton _open;
    private readonly PrizeGauge _gauge = new(Box.TopLeft(206, 42, 236, 135));
    private readonly TimerHolder _timer = new(Box.TopLeft(210, 44, 236, 135), 30, GameText.OnCream, TimerDisplayFormat.Event);
    private readonly Label _note = new("", 26, GameText.OnCream) { Align = Align.Left };

    public EventItem(GameEvent gameEvent) : base(gameEvent.Title, new Box(640, 220))
    {
        _event = gameEvent;
        _open = new(ButtonStyle.Green.Small, "Open", Box.TopLeft(150, 66, 465, 124), () => LevelPage.Open(gameEvent).Forget());
        Add(_plate);
        if (gameEvent.Field is not null) Add(_field = new("Field", Box.TopLeft(190, 176, 17, 16), new Image(gameEvent.Field) { TakesTouches = false }));
        Add(
            new("Picture", Box.TopLeft(160, 156, 32, 26), _picture),
            new("Title", Box.TopLeft(380, 44, 232, 22), new Label(gameEvent.Title, 38, GameText.OnCream) { Align = Align.Left }),
            new("Text", Box.TopLeft(380, 60, 232, 64), _text),
            new("Note", Box.TopLeft(380, 44, 236, 135), _note),
            _lock, _gauge.Thing, _timer.Thing, _open.Thing);
        _open.Thing.Add(new Badge(gameEvent.Badge));
    }

    public bool IsOpen { get; private set; }

    /// <summary>Level that the player must win to open the event; 0 if the event doesn't wait for a level.</summary>
    public int LevelToWin => _event.Plan() is { IsAvailableDay: true, IsAvailableLevel: false } plan ? plan.UnlockLevel : 0;

    /// <summary>Too many other events open earlier, so the card is still hidden.</summary>
    public bool IsFar { get; set; }

    /// <summary>There is nothing to do in the event until its next round.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>A prize that isn't won today is lost.</summary>
    public bool EndsToday => _event.CollectController?.IsLastDay == true;

    /// <summary>Number on the badge of the card's button.</summary>
    public int PendingCount => _event.IsOpen ? _event.Badge() : 0;

    public void Redraw()
    {
        var plan = _event.Plan();
        IsOpen = _event.IsOpen;
        var pauseTimerKey = IsOpen ? _event.PauseTimerKey() : null;
        IsPaused = pauseTimerKey is not null;
        var progress = IsOpen && pauseTimerKey is null ? _event.Progress?.Invoke() : null;
        _plate.Picture = World.Current.Pictures[IsOpen ? _event.CardPicture : "event_card_locked"];
        (_text.Text, _picture.Picture) = (_event.Text(), World.Current.Pictures[_event.Picture()]);
        (_gauge.Prize, _gauge.PrizeCount) = (_event.Prize(), _event.PrizeCount);
        if (IsOpen) _note.Text = pauseTimerKey is null ? _event.CardText() : "";
        else _note.Text = plan.IsAvailableLevel ? $"{_event.ClosedReason()}" : $"Opens after level {plan.UnlockLevel}";
        _lock.Active = !IsOpen;
        if (_field is not null) _field.Active = IsOpen;
        _open.Thing.Active = IsOpen;
        _gauge.Thing.Active = progress is not null;
        _timer.Thing.Active = pauseTimerKey is not null;
        if (progress is (var count, var goal)) _gauge.UpdateGauge(count, goal, instant: true);
        if (pauseTimerKey is not null) _timer.SetTimer(pauseTimerKey);
        Thing.Active = plan.IsAvailableDay && !IsFar;
    }
}
