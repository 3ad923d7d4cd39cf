using Coppermere.OldToolkit;
using VelModule.Core;

namespace VelModule.SpriteRoot;

public enum ScrollAxis { Horizontal, Vertical }

/// <summary>
/// Scrolls its content along one axis. The content follows the finger, glides on when released, and resists being dragged
/// beyond its ends. Only one area moves at a time.
/// </summary>
/// <param name="content">Thing that moves. Lengths are in its parent's units.</param>
/// <param name="background">Item that receives the touches, including those on the buttons inside it.</param>
public sealed class ScrollableArea(Thing content, UIItem background) : Trait
{
    private readonly SwipeMotion _swipe = new();
    private Vector2 _start; // position of the finger when the press began
    private Vector2 _previousFinger; // position of the finger in the previous frame
    private float _offsetAtStart;
    private bool _isPressed;
    private bool _isFollowing;

    public event Action? OnScroll;

    public ScrollAxis ScrollAxis { get; init; } = ScrollAxis.Vertical;

    public float ContentLength { get; private set; } = 1;

    public float VisibleAreaLength { get; private set; } = 1;

    public bool AllowSwipeScrolling { get; set; } = true;

    /// <summary>The content can't be dragged beyond its ends.</summary>
    public bool LimitScrollRange { get; set; }

    /// <summary>Creates a thin scroll bar if there is none.</summary>
    public bool CreateAutoScrollBar { get; set; }

    /// <summary>Measures the content and the visible area at the start. The visible area then ends at the edge of the view.</summary>
    public bool AutoContentAndVisibleLength { get; set; }

    public UIScrollbar? ScrollBar { get; set; }

    public UIItem Background => background;

    public Thing Content => content;

    /// <summary>The finger is moving this area. No other area can start to move.</summary>
    public bool IsMovingScroll { get; private set; }

    /// <summary>The content moves on by itself after a swipe.</summary>
    internal bool IsGliding => _swipe.IsOn && !_isPressed;

    /// <summary>Scroll position from 0 to 1, but below 0 or above 1 while the content is dragged beyond an end.</summary>
    public float Percent { get; private set; }

    /// <summary>Scroll position, always from 0 to 1. Setting it ends any swipe.</summary>
    public float Value
    {
        get => Math.Clamp(Percent, 0, 1);
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_isPressed || _swipe.IsOn) EndSwipe();
            if (value != Percent)
            {
                Percent = value;
                OnScroll?.Invoke();
            }
            Place(Math.Max(0, MaxOffset * value));
        }
    }

    private static UIManager Manager => UIManager.Instance;

    /// <summary>Offset of the content at the end of the list.</summary>
    private float MaxOffset => ContentLength - VisibleAreaLength;

    private float Offset => ScrollAxis == ScrollAxis.Vertical ? content.Position.Y : -content.Position.X;

    public void SetLengths(float contentLength, float visibleLength)
    {
        (ContentLength, VisibleAreaLength) = (contentLength, visibleLength);
        (_swipe.MaxOffset, _swipe.VisibleLength) = (MaxOffset, visibleLength);
        Value = MaxOffset > 0 ? Offset / MaxOffset : 0;
        if (ScrollBar is UIScrollbarExt bar) bar.UpdateScrollBar(visibleLength, contentLength);
    }

    /// <summary>Measures the content, and the distance from the area's position to the bottom or right edge of the view.</summary>
    public void CalculateContentAndVisibleLength(float addContentLength = 0, float addVisibleLength = 0)
    {
        if (Thing.FindCameraForObject() is not { View: var view })
        {
            Debugger.Error("The scene camera for the content and visible length calculation was not found.");
            return;
        }
        var (position, measured, isVertical) = (Thing.WorldPosition, Extent.Of(content, withTouches: false), ScrollAxis == ScrollAxis.Vertical);
        SetLengths(
            (isVertical ? measured.Height : measured.Width) + addContentLength,
            (isVertical ? position.Y - view.Y : view.Right - position.X) + addVisibleLength);
    }

    public void CreateNewAutoScrollBar()
    {
        var bar = new UIScrollbarExt();
        Thing.Add(new Thing("AutoScrollBar", bar));
        ScrollBar = bar;
        bar.InitScrollBar(VisibleAreaLength, ContentLength);
    }

    protected override void OnEnabled()
    {
        background.OnDown += Press;
        background.OnRelease += Release;
        if (Percent is < 0 or > 1) Value = Percent; // the list was hidden while it was dragged beyond an end
    }

    protected override void OnStarted()
    {
        if (AutoContentAndVisibleLength) CalculateContentAndVisibleLength();
        if (CreateAutoScrollBar && Thing.FindBelow<UIScrollbarExt>(hiddenToo: true) is null) CreateNewAutoScrollBar();
        if (ScrollBar is not null) ScrollBar.Thing.Active = MaxOffset > 0;
    }

    protected override void OnDisabled()
    {
        background.OnDown -= Press;
        background.OnRelease -= Release;
        EndSwipe();
    }

    private void Press()
    {
        if (!AllowSwipeScrolling || MaxOffset <= 0) return;
        if (!_isFollowing)
        {
            _isFollowing = true;
            Manager.InputUpdated += Update;
            Manager.RegisterScrollableArea(this);
        }
        _start = _previousFinger = Finger();
        _offsetAtStart = Offset;
        _isPressed = true;
        _swipe.Begin(Offset, LimitScrollRange);
    }

    private void Release()
    {
        if (!AllowSwipeScrolling || !_isPressed) return;
        if (!_swipe.IsOn && Percent is < 0 or > 1) _swipe.IsOn = true; // lets the content spring back from beyond its end
        if (!_swipe.IsOn) EndSwipe();
        _isPressed = IsMovingScroll = false;
    }

    private void Update()
    {
        if (_isPressed) Follow();
        if (!_swipe.IsOn) return;
        if (_isPressed) _swipe.ApplyResistance();
        else _swipe.Coast(Clock.Delta);
        var percent = _swipe.Offset / MaxOffset;
        if (percent != Percent)
        {
            Percent = percent;
            Place(_swipe.Offset);
            OnScroll?.Invoke();
        }
        if (!_isPressed && _swipe.IsAtRest) EndSwipe();
    }

    private void Follow()
    {
        var finger = Finger();
        var (dragged, step) = (Along(finger - _start), Along(finger - _previousFinger));
        if (dragged != 0 && step != 0) _swipe.SetSpeed(step / Clock.Delta);
        _previousFinger = finger;
        if (!_swipe.IsOn && !Manager.IsalreadyScrolling(this) && Math.Abs(dragged) * Thing.WorldScale.Y > Manager.ScrollBeginThreshold)
        {
            _swipe.IsOn = IsMovingScroll = true;
            if (CreateAutoScrollBar) (ScrollBar as UIScrollbarExt)?.AnimateShow();
            Manager.TakeFinger(background);
        }
        if (_swipe.IsOn) _swipe.Offset = _offsetAtStart + dragged;
    }

    private void EndSwipe()
    {
        _swipe.Stop();
        _isPressed = IsMovingScroll = false;
        if (!_isFollowing) return;
        _isFollowing = false;
        Manager.InputUpdated -= Update;
        Manager.UnRegisterScrollableArea(this);
        if (CreateAutoScrollBar) (ScrollBar as UIScrollbarExt)?.AnimateHide();
    }

    private void Place(float offset)
    {
        content.Position = ScrollAxis == ScrollAxis.Vertical ? content.Position with { Y = offset } : content.Position with { X = -offset };
        if (ScrollBar is not null && MaxOffset > 0) ScrollBar.SetPercentWithoutEvent(offset / MaxOffset);
    }

    private Vector2 Finger() => Thing.FromWorld(World.Input.Pointer);

    /// <summary>Movement along the scroll axis; positive values lead further into the list.</summary>
    private float Along(Vector2 movement) => ScrollAxis == ScrollAxis.Vertical ? movement.Y : -movement.X;
}
