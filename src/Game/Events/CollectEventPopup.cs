using static Coppermere.Player.EventController;

namespace Custom;

/// <summary>
/// Shows the task of an event and the player's progress. Closing the popup claims a reward that is ready.
/// Returns true if the player wants to play.
/// </summary>
public abstract class CollectEventPopup : BasePopupHandler
{
    private readonly CollectEventController _event;
    private readonly Label _text = new("", 36, GameText.OnCream);
    private readonly PrizeGauge _gauge;
    private readonly UntilTomorrow _countdown = new("Ends", new(540, 44, 0, -218), 30);
    private readonly TextButton _button;
    private readonly Panel _panel;
    private DateTime _shownDay;

    protected CollectEventPopup(CollectEventController targetEvent)
    {
        _event = targetEvent;
        _gauge = new(new(440, 50, 0, -160)) { Prize = GameEvents.Of(targetEvent).Prize(), PrizeCount = GameEvents.Of(targetEvent).PrizeCount };
        _button = new(ButtonStyle.Green, "", new(360, 116, 0, -318), OnClick);
        _panel = new(new(630, 860), Scene, new("Text", new Box(550, 100, 0, -74), _text), _gauge.Thing, _countdown.Thing, _button.Thing)
        {
            CloseAction = OnEscape,
        };
        Body.Add(_panel);
        Focus.FirstButton = _button.Button;
    }

    protected override bool HandleClickOutside => true;

    /// <summary>The title may depend on the state of the event.</summary>
    protected virtual string Title => GameEvents.Of(_event).Title;

    /// <inheritdoc cref="Panel.Board"/>
    protected TitleBoard Board { set => _panel.Board = value; }

    /// <summary>Area for the picture of the event, 550 × 340 units.</summary>
    protected Thing Scene { get; } = new("Scene", new Box(550, 340, 0, 168));

    public override void OnEscape()
    {
        if (!CanEscape()) return;
        if (_event.HasReward) Claim().Forget();
        else Close(false);
    }

    protected override void OnOpen()
    {
        Redraw();
    }

    // Redraws the popup if a new day begins while it is open.
    protected override void OnUpdate()
    {
        if (DateTimeWrapper.Today != _shownDay) Redraw();
    }

    /// <summary>Updates the picture of the event, and returns its task in two lines.</summary>
    protected abstract string Describe();

    private void Redraw()
    {
        _shownDay = DateTimeWrapper.Today;
        var status = _event.GetCurrentStatus(); // reading the status may start a new round of the event
        _panel.Show(TitleOf(Title));
        var description = Describe();
        if (status is Status.CLAIM or Status.CLAIM_PAST) _event.DidCheckClearStatus = true;
        _text.Text = status switch
        {
            Status.NORMAL => description,
            Status.NOT_AVAILABLE_DATE or Status.NOT_AVAILABLE_LEVEL => "That's all for today.\nSee you next time!",
            _ => "You made it!\nCongratulations!",
        };
        _button.Text = status switch { Status.NORMAL => "Play", Status.CLAIM or Status.CLAIM_PAST => "Claim", _ => "OK" };
        _countdown.Thing.Active = status == Status.NORMAL && _event.IsLastDay;
        _gauge.UpdateGauge(_event.CurrentProgress, _event.GoalCount, instant: true).Forget();
    }

    private void OnClick()
    {
        if (_event.GetCurrentStatus() == Status.NORMAL) Close(true);
        else OnEscape();
    }

    private async Task Claim()
    {
        await RewardPopup.Kind.Show(new(_event.Claim(), "Your reward!"));
        Close(false);
    }
}
