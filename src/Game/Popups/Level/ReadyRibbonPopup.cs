using VelModule.Lynxwood;

namespace Custom;

/// <summary>A ribbon across the board with what is still to do in the level. It goes after a second, or with a touch.</summary>
public sealed class ReadyRibbonPopup : BasePopupHandler
{
    public static readonly PopupKind<StartedLevel, object> Kind = new(nameof(ReadyRibbonPopup), () => new ReadyRibbonPopup());

    private const float SeenSeconds = 1;

    private readonly Image _ribbon = new() { TakesTouches = false };
    private readonly MissionsHolder _goals = new(0, 0, size: 1.6f);
    private bool _isClosed;

    private ReadyRibbonPopup() : base(null)
    {
        Thing.Add(new SlideAnimation(Body)
        {
            InDirection = SlideAnimation.DIRECTION.LEFT, InDuration = 0.3f, InEaseType = Ease.OutCubic,
            OutDirection = SlideAnimation.DIRECTION.RIGHT, OutDuration = 0.2f, OutEaseType = Ease.InQuad,
        });
        Body.Add(new Thing("Area", Box.Everywhere(), new Image { Tint = Color.Clear }, new Button(OnClickSkip)));
        Body.Add(new Thing("Ribbon", new Box(700, 220), _ribbon) { _goals });
    }

    public override void OnEscape() { }

    protected override void OnWillEnter(object? param)
    {
        if (param is not StartedLevel level) return;
        World.Sounds.Play("popup_in");
        _ribbon.Picture = World.Pictures[ThemeHelper.GetTheme(level.Level).Panel];
        _goals.UpdateMissions(level.Session);
    }

    protected override void OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        new Sequence().Pause(SeenSeconds).Call(OnClickSkip);
    }

    protected override void OnDidLeave()
    {
        World.Sounds.Play("popup_out");
        _goals.Clear();
    }

    private void OnClickSkip()
    {
        if (_isClosed || !IsLive) return;
        _isClosed = true;
        Close();
    }
}
