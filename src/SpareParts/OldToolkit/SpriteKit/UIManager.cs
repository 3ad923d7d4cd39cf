using Coppermere.OldToolkit;
using VovUzorudid.AnalyticsBase;

namespace VelModule.SpriteRoot;

/// <summary>
/// Tracks the finger over each <see cref="UIItem"/>, and updates lists that follow it once a frame. Ignores touches while the
/// game's time stands still.
/// </summary>
public sealed class UIManager : SingletonComponent<UIManager>
{
    private const float ScrollBeginMillimeters = 1;
    private const float ButtonExpandMillimeters = 9;

    private readonly List<ScrollableArea> _areas = [];
    private UIItem? _held;
    private UIItem? _hovered;
    private Vector2 _finger;
    private bool _hasTouched;
    private bool _hasPressed;

    /// <summary>Raised once a frame after handling touches, but not while a button's handler runs.</summary>
    public event Action? InputUpdated;

    /// <summary>Logs an analytics event with its name and the seconds since the start of the game.</summary>
    public Action<string, float> LogEvent { get; set; } = (name, seconds) => AnalyticsHelper.LogEvent(name, seconds);

    public bool InputEnabled { get; set; } = true;

    /// <summary>Distance, in world units, that a finger must move before it scrolls.</summary>
    public float ScrollBeginThreshold { get; private set; }

    /// <summary>Distance by which the touch area of a pressed button grows on each side, in world units.</summary>
    public float ButtonExpandThreshold { get; private set; }

    /// <summary>A button's handler is running. Until it ends, no other button responds.</summary>
    public bool IsExcuteButton { get; internal set; }

    /// <summary>Distance in the world that the finger has moved since the last frame.</summary>
    internal float FingerMoved { get; private set; }

    public void RegisterScrollableArea(ScrollableArea area)
    {
        if (!_areas.Contains(area)) _areas.Add(area);
    }

    public void UnRegisterScrollableArea(ScrollableArea area) => _areas.Remove(area);

    /// <summary>Another area is following the finger.</summary>
    public bool IsalreadyScrolling(ScrollableArea area) => _areas.Exists(other => other != area && other.IsMovingScroll);

    internal void Press(UIItem item)
    {
        if (Clock.Speed <= 0 || !InputEnabled) return;
        LogOnce(ref _hasTouched, "firstTouchTime");
        LogOnce(ref _hasPressed, "firstPressingUIItemTime");
        _finger = World.Input.Pointer;
        if (item.Press()) _held = item;
    }

    internal void Hover(UIItem item, bool isHovered)
    {
        if (isHovered) _hovered = item;
        else if (_hovered == item) _hovered = null;
    }

    /// <summary>Releases the item that is held and lets this one track the finger alone.</summary>
    internal void TakeFinger(UIItem item)
    {
        if (_held is null || _held == item) return;
        _held.Up(endsTracking: true, next: item);
        _held = item;
    }

    protected override void Init()
    {
        ScrollBeginThreshold = TWTool.ConvertMillimeterToWorldLength(Camera.Main, ScrollBeginMillimeters);
        ButtonExpandThreshold = TWTool.ConvertMillimeterToWorldLength(Camera.Main, ButtonExpandMillimeters);
    }

    protected override void OnUpdate()
    {
        if (Clock.Speed <= 0) return;
        if (InputEnabled) FollowFinger();
        if (!IsExcuteButton) InputUpdated?.Invoke();
    }

    private void FollowFinger()
    {
        if (World.Input.PointerWentDown) LogOnce(ref _hasTouched, "firstTouchTime");
        FingerMoved = Vector2.Distance(_finger, World.Input.Pointer);
        _finger = World.Input.Pointer;
        if (_held is { IsLive: false }) _held = null;
        if (_held is null) return;
        if (World.Input.PointerIsDown)
        {
            _held.UpdateTouch();
            _held = _held.Follow(_hovered);
            return;
        }
        var released = _held;
        _held = null;
        released.Release();
    }

    private void LogOnce(ref bool isLogged, string name)
    {
        if (isLogged) return;
        isLogged = true;
        LogEvent(name, (float)Clock.RealNow);
    }
}
