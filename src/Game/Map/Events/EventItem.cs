using Utility;

namespace Custom;

/// <summary>A card on the page of events. Closed ones tell when they open.</summary>
public sealed class EventItem : Part
{
    private readonly GameEvent _event;
    private readonly Image _plate = new();
    private readonly Image _picture = new() { TakesTouches = false, Shape = ImageShape.Whole };
    private readonly Label _text = new("", 26, GameText.OnCream) { Align = Align.Left };
    private readonly Thing _lock = new("Lock", Box.TopLeft(96, 96, 64, 56), new Image("lock") { TakesTouches = false });
    private readonly TextButton _open;
    private readonly PrizeGauge _gauge = new(Box.TopLeft(206, 42, 236, 135));
    private readonly TimerHolder _timer = new(Box.TopLeft(210, 44, 236, 135), 30, GameText.OnCream, TimerDisplayFormat.Event);
    private readonly Label _note = new("", 26, GameText.OnCream) { Align = Align.Left };

    public EventItem(GameEvent one) : base(one.Title, new Box(640, 220))
    {
        _event = one;
        _open = new(ButtonStyle.Green.Small, "Open", Box.TopLeft(150, 66, 465, 124), () => LevelPage.Open(one).Forget());
        Add(_plate);
        if (one.Field is not null) Add(new Thing("Field", Box.TopLeft(190, 176, 17, 16), new Image(one.Field) { TakesTouches = false }));
        Add(
            new("Picture", Box.TopLeft(160, 156, 32, 26), _picture),
            new("Title", Box.TopLeft(380, 44, 232, 22), new Label(one.Title, 38, GameText.OnCream) { Align = Align.Left }),
            new("Text", Box.TopLeft(380, 60, 232, 64), _text),
            new("Note", Box.TopLeft(380, 44, 236, 135), _note),
            _lock, _gauge.Thing, _timer.Thing, _open.Thing);
        _open.Thing.Add(new Badge(one.Badge));
    }

    public bool IsOpen { get; private set; }

    /// <summary>The level that opens it, while that isn't won; 0 for one that waits for none.</summary>
    public int LevelToWin => _event.Plan() is { IsAvailableDay: true, IsAvailableLevel: false } plan ? plan.UnlockLevel : 0;

    /// <summary>Others open before it, and it isn't shown yet.</summary>
    public bool IsFar { get; set; }

    /// <summary>There is nothing to do until the next round.</summary>
    public bool IsResting { get; private set; }

    /// <summary>What isn't done today is missed.</summary>
    public bool EndsToday => _event.Target?.IsLastDay == true;

    /// <summary>How much waits behind its button.</summary>
    public int Waiting => _event.IsOpen ? _event.Badge() : 0;

    /// <summary>Shows how things stand.</summary>
    public void Redraw()
    {
        var plan = _event.Plan();
        IsOpen = _event.IsOpen;
        var pause = IsOpen ? _event.Pause() : null;
        IsResting = pause is not null;
        var progress = IsOpen && pause is null ? _event.Progress?.Invoke() : null;
        _plate.Picture = World.Current.Pictures[IsOpen ? _event.Plate : "event_card_locked"];
        (_text.Text, _picture.Picture) = (_event.Text(), World.Current.Pictures[_event.Picture()]);
        (_gauge.Prize, _gauge.PrizeCount) = (_event.Prize(), _event.PrizeCount);
        _note.Text = IsOpen ? pause is null ? _event.Note() : "" : plan.IsAvailableLevel ? $"{_event.ClosedToday()}" : $"Opens after level {plan.UnlockLevel}";
        (_lock.Active, _open.Thing.Active, _gauge.Thing.Active, _timer.Thing.Active) = (!IsOpen, IsOpen, progress is not null, pause is not null);
        if (progress is (var count, var goal)) _gauge.UpdateGauge(count, goal, instant: true);
        if (pause is not null) _timer.SetTimer(pause);
        Thing.Active = plan.IsAvailableDay && !IsFar;
    }
}
