namespace Custom;

public sealed record StartedLevel(int Level, IPlayGameController Session);

/// <summary>Shows the goals of a level in a large banner, which then moves to the goal panel. A click sends it there immediately.</summary>
public sealed class StartMissionHolderPopup : BasePopupHandler<StartedLevel>
{
    public static readonly PopupKind<StartedLevel, object> Kind = new(nameof(StartMissionHolderPopup), () => new StartMissionHolderPopup());

    private const float SweepSeconds = 0.35f;
    private const float ReadSeconds = 0.9f;
    private const float LeaveSeconds = 0.3f;

    private static readonly Vector2 Panel = new(-6, 484); // position of the goal panel, relative to PlayLayout.Top

    private readonly Box _area = new(640, 250);
    private readonly Image _plate = new();
    private readonly TitleHolder _level = new(new(378, 136, 0, 130), size: 59);
    private readonly Opacity _opacity = new();
    private readonly MissionsHolder _goals = new(0, -16, size: 1.6f);
    private readonly Thing _banner;
    private IPlayGameController? _session;
    private bool _isLeaving;

    private StartMissionHolderPopup() : base(null)
    {
        _banner = new("Banner", _area, _plate, _opacity) { _level, _goals };
        Body.Add(_banner);
    }

    /// <summary>Clicks outside the banner reach the board. Once the banner leaves, all clicks do.</summary>
    public override bool AllowsPageInput => _isLeaving || World.Input.PointerWentDown && !_area.Covers(World.Input.Pointer);

    protected override (string? Coming, string? Going) Sounds => default;

    public override void OnEscape() => Leave();

    protected override void OnOpen(StartedLevel level)
    {
        _session = level.Session;
        var theme = ThemeHelper.GetTheme(level.Level);
        _plate.Picture = World.Pictures[theme.Panel];
        _level.UpdateLevelTitle(level.Level);
        _goals.UpdateMissions(_session);
        var outside = Math.Max(Canvas.Width, (World.Screen.X * Picture.PerWorldUnit + _area.Size.X) / 2);
        new Sequence()
            .Add(_banner.SlideTo(Vector2.Zero, SweepSeconds).From(new(-outside, 0)).With(Ease.OutCubic))
            .Pause(ReadSeconds)
            .Call(Leave);
    }

    protected override void OnUpdate()
    {
        if (World.Input.WasContinuePressed) Leave();
        if (_session is null or { CancellationToken.IsCancellationRequested: true }) Close();
    }

    protected override void OnClosed() => _goals.Clear();

    private void Leave()
    {
        if (_isLeaving || !IsLive) return; // the player may have left the level
        _isLeaving = true;
        World.Motions.Stop(_banner);
        var top = PlayLayout.Of(World.Screen).Top;
        new Sequence()
            .Add(_banner.SlideTo(top.PointAt(Panel), LeaveSeconds).With(Ease.InQuad))
            .Join(_banner.ScaleTo(0.6f * top.Scale, LeaveSeconds).With(Ease.InQuad))
            .Join(_opacity.FadeTo(0, LeaveSeconds).With(Ease.InCubic))
            .Then(() => Close());
    }
}
