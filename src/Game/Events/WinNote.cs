namespace Custom;

/// <summary>Shows the progress of the piggy bank and of events below the score of a won level. One note for both saves the player's time.</summary>
internal sealed class WinNote : Part
{
    private const float Top = -82; // upper edge of the note, below the score and the goals
    private const float Margin = 24;
    private const float RowHeight = 90;
    private const float HintHeight = 44;
    private const float RowInterval = 0.25f; // seconds between the appearance of two rows
    private const float ReadSeconds = 1;

    private readonly List<(CollectEventController Event, PrizeGauge Gauge, Thing Icon)> _rows = [];
    private readonly PiggyBankDrop? _coins;
    private readonly Opacity _hint = new(0);

    /// <param name="gain">Null if no coins drop into the piggy bank.</param>
    public WinNote(PiggyBankGain? gain = null) : base("Note", Box.Fill())
    {
        var list = new Thing("Rows", Box.Top(540, (gain is null ? 0 : PiggyBankDrop.Height) + RowHeight * EventsWithProgress.Count(), y: Margin), new Column());
        if (gain is not null) list.Add((_coins = new(gain)).Thing);
        foreach (var controller in EventsWithProgress) list.Add(Row(controller));
        var hasPrize = _rows.Exists(row => row.Event.HasReward);
        var height = list.Box!.Size.Y + 2 * Margin + (hasPrize ? HintHeight : 0);
        var panel = new Panel(new(630, height, 0, Top - height / 2), list) { HidesRibbon = true };
        var hint = new Label("A prize is waiting on the map!", 32, GameText.OnCream);
        if (hasPrize) panel.Thing.Add(new Thing("Hint", Box.Bottom(540, HintHeight, y: Margin), _hint, hint));
        Add(panel.Thing);
    }

    /// <summary>Events in which the player has made progress in the level that was just played.</summary>
    public static IEnumerable<CollectEventController> EventsWithProgress =>
        CollectEventController.ManagedEvents.Where(controller => controller.CurrentProgress > controller.ProgressBeforeGame);

    /// <param name="finished">Called when the player has had time to read the note. May not be called if the player closes it earlier.</param>
    public async Task Play(Action finished)
    {
        await Task.WhenAll(_coins?.Fall() ?? Task.CompletedTask, Fill());
        if (IsLive) await Wait.Seconds(ReadSeconds, WhileLive);
        finished();
    }

    private Thing Row(CollectEventController controller)
    {
        var gameEvent = GameEvents.Of(controller);
        var gauge = new PrizeGauge(new(340, 48, 74, 0)) { Prize = gameEvent.Prize(), PrizeCount = gameEvent.PrizeCount };
        var icon = new Thing("Icon", Box.Left(80, 80, x: 36), new Image(gameEvent.Icon()) { Shape = ImageShape.Fitted });
        gauge.UpdateGauge(controller.ProgressBeforeGame, controller.GoalCount, instant: true).Forget();
        _rows.Add((controller, gauge, icon));
        return new("Row", new Box(540, RowHeight)) { icon, gauge.Thing };
    }

    private async Task Fill()
    {
        foreach (var (controller, gauge, icon) in _rows)
        {
            World.Sounds.Play("gauge_up");
            _ = icon.PunchScale(new(0.25f), 0.4f, swings: 3);
            gauge.UpdateGauge(controller.CurrentProgress, controller.GoalCount).Forget();
            await Wait.Seconds(RowInterval, WhileLive);
        }
        if (_hint.IsLive) _ = _hint.FadeTo(1, 0.5f);
    }
}
