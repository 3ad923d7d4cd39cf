using VelModule.Core;

namespace Custom;

/// <summary>Shown before a level: its goals, the stars earned so far, and boosters. Returns whether the player starts the level.</summary>
public sealed class ReadyPopup : BasePopupHandler<int>
{
    /// <summary>The popup's parameter is the number of the level.</summary>
    public static readonly PopupKind<int, PlayButtonResult> Kind = new(nameof(ReadyPopup), () => new ReadyPopup());

    private const float ThinkingSeconds = 0.5f; // delay before an offer opens over this popup

    private readonly StarsHolder _stars = new(size: 116, 0, 4, side: new(130, -14));
    private readonly MissionsHolder _goals = new(0, -26, size: 1.35f);
    private readonly ReadyBoosters _boosters = new(new(552, 222));
    private readonly PlayButtonsHolder _play;
    private readonly Panel _panel;
    private CustomPlayGameController? _session;
    private int _level;

    private ReadyPopup()
    {
        _play = new("Play", new(340, 124), _boosters, "ReadyBoosterPopup", answer => Close(answer));
        _panel = new(new(630, 824, 0, -60), new Thing("Rows", Box.Fill(0, 0, 0, 62), new Column(gap: 22) { Align = Align.Top })
        {
            new Thing("Stars", new Box(400, 122)) { _stars },
            new Thing("Field", new Box(552, 190), new Image("panel_inner"))
            {
                new Thing("Title", Box.Top(500, 44, y: 10), new Label("Your goals", 34, GameText.OnCream)),
                _goals,
            },
            _boosters,
            _play,
        })
        {
            CloseAction = () => Close(new PlayButtonResult(GoToLevel: false, _level)),
        };
        Body.Add(new Thing("Mascot", new Box(250, 275, -185, 444), new Image("mascot_wave")));
        Body.Add(_panel);
        Focus.FirstButton = _play.Button;
    }

    protected override bool HandleClickOutside => true;

    private bool HasTutorial => TutorialManager.CanShowTutorial(_level, Tutorial.Type.READY);

    protected override void OnOpen(int level)
    {
        _level = level;
        _panel.UpdateLevelTitle(level);
        if (HasTutorial) TutorialManager.GiveBoosters(level);
        _boosters.UpdateBoosters(level);
        _play.InitPlayButtons(level);
        _stars.UpdateStars(StarCount.Get(level)).Forget();
        _session = LevelSession.Open(level);
        if (_session is not null) _goals.UpdateMissions(_session);
    }

    protected override void OnOpened()
    {
        if (HasTutorial)
        {
            RunTutorial().Forget();
            return;
        }

        _play.ShowCrownAnim();
        if (HardLevelBundle.IsAvailable(_level)) Offer().Forget();
    }

    protected override void OnClosed()
    {
        _goals.Clear();
        _session?.Dispose();
    }

    private async Task RunTutorial()
    {
        await Wait.Until(() => !PopupManager.IsChanging, WhileLive); // waits until this popup has fully opened
        await TutorialPopup.Kind.Show(new(_level, Tutorial.Type.READY, _boosters));
        TutorialManager.GiveBoosters(_level); // does nothing unless another saved game, without this gift, was loaded during the tutorial
        if (IsLive) _play.ShowCrownAnim();
    }

    private async Task Offer()
    {
        using (new ScreenMultiLock()) await Wait.Seconds(ThinkingSeconds, WhileLive);
        HardLevelBundle.Instance.SetExposed(_level);
        await BundlePopup.OpenAutomatically(HardLevelBundle.BundleId);
    }
}
