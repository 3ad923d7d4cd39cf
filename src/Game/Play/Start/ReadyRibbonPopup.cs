namespace Custom;

/// <summary>
/// A ribbon across the board with the remaining goals. Closes after a second, or at a click. The game doesn't open it: levels begin with
/// <see cref="StartMissionHolderPopup"/>.
/// </summary>
public sealed class ReadyRibbonPopup : BasePopupHandler<StartedLevel>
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

    protected override (string? Coming, string? Going) Sounds => ("popup_in", "popup_out");

    public override void OnEscape() { }

    protected override void OnOpen(StartedLevel level)
    {
        _ribbon.Picture = World.Pictures[ThemeHelper.GetTheme(level.Level).Panel];
        _goals.UpdateMissions(level.Session);
    }

    protected override void OnOpened()
    {
        new Sequence().Pause(SeenSeconds).Call(OnClickSkip);
    }

    protected override void OnClosed() => _goals.Clear();

    private void OnClickSkip()
    {
        if (_isClosed || !IsLive) return;
        _isClosed = true;
        Close();
    }
}
