namespace Custom;

/// <param name="Level">Its number.</param>
/// <param name="Session">Has been started.</param>
public sealed record StartedLevel(int Level, IPlayGameController Session);

/// <summary>
/// Shows large what a level asks for, and then brings it to the panel above the board. Any touch sends it there at once.
/// </summary>
public sealed class StartMissionHolderPopup : PopupHandler
{
    public const string Name = nameof(StartMissionHolderPopup);

    private const float SweepSeconds = 0.35f;
    private const float ReadSeconds = 0.9f;
    private const float LeaveSeconds = 0.3f;

    private static readonly Vector2 Panel = new(-6, 484);

    private readonly Box _area = new(640, 250);
    private readonly Image _plate = new();
    private readonly LevelRibbon _level = new(0, 130, size: 1.35f);
    private readonly Opacity _opacity = new();
    private readonly MissionsHolder _goals = new(0, -16, size: 1.6f);
    private readonly Thing _banner;
    private IPlayGameController? _session;
    private bool _isLeaving;
    private bool _hasLeft;

    private StartMissionHolderPopup() =>
        _banner = new("Banner", _area, _plate, _opacity) { _level.Thing, _goals.Thing };

    /// <summary>The board may be touched already: beside the banner, and everywhere as soon as it leaves.</summary>
    public bool LetsPlay => _isLeaving || World.Input.PointerWentDown && !_area.Covers(World.Input.Pointer);

    public static Thing Build()
    {
        var popup = new StartMissionHolderPopup();
        return new(Name, new Canvas { SortingLayer = "Front" }, popup) { popup._banner };
    }

    public override void OnEscape() => Leave();

    protected override void OnWillEnter(object? param)
    {
        if (param is not StartedLevel level) return;
        _session = level.Session;
        var theme = ThemeHelper.GetTheme(level.Level);
        _plate.Picture = World.Pictures[theme.Panel];
        _level.Show(level.Level, theme);
        _goals.UpdateMissions(_session);
        new Sequence()
            .Add(_banner.SlideTo(Vector2.Zero, SweepSeconds).From(new(-Canvas.Width, 0)).With(Ease.OutBack))
            .Pause(ReadSeconds)
            .Call(Leave);
    }

    protected override void OnUpdate()
    {
        if (World.Input.PointerWentDown) Leave();
        var isOver = _hasLeft || _session is null or { CancellationToken.IsCancellationRequested: true };
        if (isOver) PopupManager.CloseByName(Name); // ignored while another one comes or goes
    }

    protected override void OnDidLeave() => _goals.Clear();

    private void Leave()
    {
        if (_isLeaving) return;
        _isLeaving = true;
        World.Motions.Stop(_banner);
        new Sequence()
            .Add(_banner.SlideTo(Panel, LeaveSeconds).With(Ease.InQuad))
            .Beside(_banner.ScaleTo(0.6f, LeaveSeconds).With(Ease.InQuad))
            .Beside(_opacity.FadeTo(0, LeaveSeconds).With(Ease.InCubic))
            .Then(() => _hasLeft = true);
    }
}
