namespace Custom;

/// <summary>Closes a lost level, and offers another try. The life that it has cost is paid already.</summary>
public sealed class FailPopup : BasePopupHandler
{
    public static readonly PopupKind<GameEndResult, PlayButtonResult> Kind = new(nameof(FailPopup), () => new FailPopup());

    private readonly MissionsHolder _goals = new(0, -38, size: 1.2f);
    private readonly HeartsLeft _hearts = new(new(300, 70, 0, -70));
    private readonly Panel _panel;
    private int _level;

    private FailPopup()
    {
        var play = new PlayButtonsHolder("Try again", new(358, 122, 0, -190), () => Close(new PlayButtonResult(GoToLevel: true, _level)));
        _panel = new(new(630, 600, 0, -120),
            new Thing("Field", new Box(552, 200, 0, 100), new Image("panel_inner"))
            {
                new Thing("Word", new Box(500, 50, 0, 62), new Label("So close! This was still missing:", 32, GameText.OnCream)),
                _goals,
            },
            _hearts.Thing,
            play.Thing)
        {
            Closes = () => Close(),
        };
        Body.Add(new Thing("Mascot", new Box(330, 363, 0, 320), new Image("mascot_sad")));
        Body.Add(_panel);
        Focus.Entrance = play.Button;
    }

    protected override void OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not GameEndResult result) return;
        World.Sounds.Play("fail");
        _level = result.Level;
        _panel.UpdateLevelTitle(_level);
        _goals.UpdateMissions(result.Session);
    }

    protected override void OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        _hearts.ShowLoss();
    }

    protected override void OnDidLeave()
    {
        _goals.Clear();
        base.OnDidLeave();
    }
}
