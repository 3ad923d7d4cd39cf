namespace Custom;

/// <summary>Shows that the level is lost, and offers another try. The loss has already cost a life.</summary>
public sealed class FailPopup : BasePopupHandler<GameEndResult>
{
    public static readonly PopupKind<GameEndResult, PlayButtonResult> Kind = new(nameof(FailPopup), () => new FailPopup());

    private readonly MissionsHolder _goals = new(0, -38, size: 1.2f);
    private readonly Label _message = new("", 32, GameText.OnCream);
    private readonly HeartsLeft _hearts = new(new(300, 70, 0, 48));
    private readonly ReadyBoosters _boosters = new(new(552, 222, 0, -110));
    private readonly PlayButtonsHolder _play;
    private readonly Panel _panel;
    private Func<Task<BoosterInfo?>>? _help;

    private FailPopup()
    {
        _play = new("Try again", new(358, 122, 0, -300), _boosters, "FailBoosterPopup", answer => Close(answer));
        _panel = new(new(630, 820, 0, -100),
            new Thing("Field", new Box(552, 200, 0, 210), new Image("panel_inner"))
            {
                new Thing("Message", new Box(500, 50, 0, 62), _message),
                _goals,
            },
            _hearts.Thing,
            _boosters.Thing,
            _play.Thing)
        {
            CloseAction = () => Close(),
        };
        Body.Add(new Thing("Mascot", new Box(330, 363, 0, 450), new Image("mascot_sad")));
        Body.Add(_panel);
        Focus.FirstButton = _play.Button;
    }

    protected override void OnOpen(GameEndResult result)
    {
        World.Sounds.Play("fail");
        _panel.UpdateLevelTitle(result.Level);
        _boosters.UpdateBoosters(result.Level);
        _help = result.HasRefusedBundle ? null : HelpAfterLoss.Find(result.Level); // no help right after another offer; it waits for the next loss
        _play.InitPlayButtons(result.Level, offersVideoAd: _help is null);
        _message.Text = result.WasClose ? "So close!" : "Not this time";
        _goals.UpdateMissions(result.Session);
    }

    protected override void OnOpened()
    {
        _hearts.ShowLoss();
        _play.ShowCrownAnim(); // the crown appears only if the player has just saved a winning streak by a purchase
        if (_help is not null) OfferHelp(_help).Forget();
    }

    protected override void OnClosed()
    {
        _goals.Clear();
    }

    private async Task OfferHelp(Func<Task<BoosterInfo?>> help)
    {
        await World.Waits.Until(() => !PopupManager.IsChanging);
        if (PopupManager.CurrentPopup != this) return; // the player has already left the popup
        if (await help() is { } booster && IsLive) _boosters.Select(booster.Type);
    }
}
