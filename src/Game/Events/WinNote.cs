namespace Custom;

/// <summary>Tells below the score what a won level has brought to the piggy bank and to events: all at once, so that nobody waits twice.</summary>
internal sealed class WinNote : Part
{
    private const float Top = -82; // of the note: the score and the goals end above it
    private const float Margin = 24;
    private const float RowHeight = 90;
    private const float HintHeight = 44;
    private const float BetweenRows = 0.25f; // seconds
    private const float SeenSeconds = 1;

    private readonly List<(CollectEventController Event, PrizeGauge Gauge, Thing Icon)> _rows = [];
    private readonly PiggyBankDrop? _coins;
    private readonly Opacity _hint = new(0);

    /// <param name="gain">Null when no coins drop into the piggy bank.</param>
    public WinNote(PiggyBankGain? gain = null) : base("Note", Box.Fill())
    {
        var list = new Thing("Rows", Box.Top(540, (gain is null ? 0 : PiggyBankDrop.Height) + RowHeight * Advanced.Count(), y: Margin), new Column());
        if (gain is not null) list.Add((_coins = new(gain)).Thing);
        foreach (var one in Advanced) list.Add(Row(one));
        var hasPrize = _rows.Exists(row => row.Event.HasReward);
        var height = list.Box!.Size.Y + 2 * Margin + (hasPrize ? HintHeight : 0);
        var panel = new Panel(new(630, height, 0, Top - height / 2), list) { IsNote = true };
        var words = new Label("A prize is waiting on the map!", 32, GameText.OnCream);
        if (hasPrize) panel.Thing.Add(new Thing("Hint", Box.Bottom(540, HintHeight, y: Margin), _hint, words));
        Add(panel.Thing);
    }

    /// <summary>The events for which the level has brought something.</summary>
    public static IEnumerable<CollectEventController> Advanced =>
        CollectEventController.ManagedEvents.Where(one => one.CurrentProgress > one.ProgressBeforeGame);

    /// <param name="read">The player has had the time to read it, or has clicked before.</param>
    public async Task Tell(Action read)
    {
        await Task.WhenAll(_coins?.Fall() ?? Task.CompletedTask, Fill());
        if (IsLive) await Wait.Seconds(SeenSeconds, WhileLive);
        read();
    }

    private Thing Row(CollectEventController one)
    {
        var gauge = new PrizeGauge(new(340, 48, 74, 0)) { Prize = GameEvents.Of(one).Prize(), PrizeCount = GameEvents.Of(one).PrizeCount };
        var icon = new Thing("Icon", Box.Left(80, 80, x: 36), new Image(GameEvents.Of(one).Sign()) { Shape = ImageShape.Whole });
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
        if (_hint.IsLive) _ = _hint.FadeTo(1, 0.5f);
    }
}
