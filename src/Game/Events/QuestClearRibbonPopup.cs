namespace Custom;

/// <summary>Shows how far a won level has brought the player in events, and goes by itself or with a click.</summary>
public sealed class QuestClearRibbonPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(QuestClearRibbonPopup), () => new QuestClearRibbonPopup());

    private const float RowHeight = 112;
    private const float BetweenRows = 0.25f; // seconds
    private const float SeenSeconds = 1.2f;

    private readonly List<(CollectEventController Event, PrizeGauge Gauge, Thing Icon)> _rows = [];
    private readonly Opacity _hint = new(0);

    public static bool CanShowRibbon() => Advanced.Any();

    private static IEnumerable<CollectEventController> Advanced =>
        CollectEventController.ManagedEvents.Where(one => one.CurrentProgress > one.ProgressBeforeGame);

    protected override void OnOpen()
    {
        var list = new Thing("Rows", Box.Top(540, RowHeight * Advanced.Count(), y: 32), new Column());
        foreach (var one in Advanced) list.Add(Row(one));
        var height = list.Box!.Size.Y + 106;
        Body.Add(new Panel(
            new(630, height, 0, ClearPopup.FootOfNotes + height / 2), list,
            new("Hint", Box.Bottom(540, 44, y: 26), _hint, new Label("A prize is waiting on the map!", 32, GameText.OnCream)))
        {
            IsNote = true,
        });
        Body.Add(AnyClick());
    }

    protected override void OnOpened()
    {
        Fill().Forget();
    }

    private Thing Row(CollectEventController one)
    {
        var gauge = new PrizeGauge(new(360, 48, 40, 0)) { Prize = GameEvents.Of(one).Prize(), PrizeCount = GameEvents.Of(one).PrizeCount };
        var icon = new Thing("Icon", Box.Left(92, 92, x: 10), new Image(GameEvents.Of(one).Sign()) { Shape = ImageShape.Whole });
        gauge.UpdateGauge(one.ProgressBeforeGame, one.GoalCount, instant: true).Forget();
        _rows.Add((one, gauge, icon));
        return new("Row", new Box(540, RowHeight)) { icon, gauge.Thing };
    }

    private async Task Fill()
    {
        foreach (var (one, gauge, icon) in _rows)
        {
            World.Sounds.Play("gauge_up");
            _ = icon.PunchScale(new(0.25f), 0.4f, swings: 3);
            gauge.UpdateGauge(one.CurrentProgress, one.GoalCount).Forget();
            await Wait.Seconds(BetweenRows, WhileLive);
        }
        if (_rows.Exists(row => row.Event.HasReward)) _ = _hint.FadeTo(1, 0.5f);
        await Wait.Seconds(SeenSeconds, WhileLive);
        Close();
    }
}
