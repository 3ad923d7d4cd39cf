using VelModule.Lynxwood;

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

    private readonly Image _plate = new();
    private readonly Image _title = new() { TakesTouches = false };
    private readonly Label _level = new("", 50);
    private readonly Opacity _opacity = new();
    private readonly MissionsHolder _goals = new(0, -16, size: 1.6f);
    private readonly Thing _banner;
    private IPlayGameController? _session;
    private bool _isLeaving;
    private bool _hasLeft;

    private StartMissionHolderPopup() =>
        _banner = new("Banner", new Box(640, 250), _plate, _opacity)
        {
            new Thing("Title", Box.Top(360, 130, y: -70), _title) { new Thing("Text", Box.Fill(0, 12, 0, 0), _level) },
            _goals.Thing,
        };

    public static Thing Build()
    {
        var popup = new StartMissionHolderPopup();
        return new(Name, new Canvas { SortingLayer = "Front" }, popup) { popup._banner };
    }

    /// <summary>The board may be touched already: beside the banner, and everywhere as soon as it leaves.</summary>
    public bool LetsPlay => _isLeaving || World.Input.PointerWentDown && !_banner.Box!.Covers(World.Input.Pointer);

    public override void OnEscape() => Leave();

    protected override void OnWillEnter(object? param)
    {
        if (param is not StartedLevel level) return;
        _session = level.Session;
        var theme = ThemeHelper.GetTheme(level.Level);
        _plate.Picture = World.Pictures[theme.Panel];
        _title.Picture = World.Pictures[theme.Title];
        _level.Style = theme.OnTitle;
        _level.Write($"Level {level.Level}");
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
