using VelModule.SpriteRoot;

namespace VelModule;

/// <summary>Listener of a <see cref="HorizontalScrollRectSnap"/>.</summary>
public interface IScrollRectSnap
{
    void OnChangeItem(int index, Thing item);

    /// <summary>Called before a page gets its position in the row.</summary>
    void OnUpdateItem(int index, Thing item);
}

/// <summary>Edge at which the page icons are shown; DISABLE shows none.</summary>
public enum ITEM_INDICATOR_ALIGN { DISABLE, TOP, BOTTOM }

/// <summary>
/// Row of pages, one of which always comes to rest in the middle of the box. The player drags them, and a quick swipe turns
/// exactly one page.
/// </summary>
/// <param name="content">Thing inside this one; its active children are the pages.</param>
public sealed class HorizontalScrollRectSnap(Thing content) : Touchable
{
    private const float SnapDistance = 1; // canvas units; a page closer to its resting place jumps there

    private readonly List<Thing> _items = [];
    private PageIcons? _icons;
    private Thing? _targetItem;
    private int _lastIndex;
    private bool _isLaidOut;
    private bool _isHeld;
    private float _lastFingerX;
    private (double Time, float FingerX, Thing? Item) _dragStart;

    /// <summary>Raised when another page is selected, by the player or by code.</summary>
    public event Action<int, Thing>? OnChangeItem;

    public IScrollRectSnap? EventListener { get; set; }

    public ITEM_INDICATOR_ALIGN ItemIndicatorAlign
    {
        get;
        set { if (field != value) { field = value; RebuildIndicator(); } }
    }

    /// <summary>Icon of the current page. Icons are shown only if this one and DeactiveIcon are set.</summary>
    public Picture? ActiveIcon { get; init; }

    /// <summary>Icon of every other page.</summary>
    public Picture? DeactiveIcon { get; init; }

    /// <summary>Gap between two icons, in canvas units.</summary>
    public float IndicatorInterval
    {
        get;
        set { if (field != value) { field = value; RebuildIndicator(); } }
    }

    /// <summary>Distance in canvas units by which the icons move outwards from their edge.</summary>
    public float IndicatorOffset
    {
        get;
        set { if (field != value) { field = value; RebuildIndicator(); } }
    }

    /// <summary>Leaves a gap between the pages, as wide as the space on each side of a centered page.</summary>
    public bool UseScreenSpacing { get; init; }

    /// <summary>Share of the remaining distance that the pages move in each frame.</summary>
    public float SnapSpeed { get; set; } = 0.5f;

    public bool UseSwipeBySpeed { get; set; } = true;

    /// <summary>Maximum duration of a swipe, in seconds.</summary>
    public float SwipeThresholdTime { get; set; } = 0.2f;

    /// <summary>Minimum speed of a swipe, in box widths per second.</summary>
    public float SwipeSensitivity { get; set; } = 0.3f;

    /// <summary>Page that is moving to the middle; null at rest. Setting it starts the movement.</summary>
    public Thing? TargetItem
    {
        get => _targetItem;
        set
        {
            _targetItem = value;
            if (value is null || _items.IndexOf(value) is var index && (index < 0 || index == _lastIndex)) return;
            _lastIndex = index;
            OnChangeItem?.Invoke(index, value);
            EventListener?.OnChangeItem(index, value);
            _icons?.Show(index, _items.Count, Thing.Box!.Size.Y);
        }
    }

    private float Width => Thing.Box!.Size.X;

    /// <summary>Lays the pages out again. Call this after adding or removing pages.</summary>
    public void Refresh()
    {
        _items.Clear();
        foreach (var item in content.Children)
        {
            if (!item.Active) continue;
            EventListener?.OnUpdateItem(_items.Count, item);
            _items.Add(item);
        }

        for (var i = 1; i < _items.Count; i++)
        {
            var gap = UseScreenSpacing ? (Width - _items[0].Box!.Size.X) / 2 : 0;
            _items[i].Position = _items[i - 1].Position with { X = _items[i - 1].Position.X + (_items[i - 1].Box!.Size.X + _items[i].Box!.Size.X) / 2 + gap };
        }
        var knowsTarget = _targetItem is not null && _items.Contains(_targetItem);
        if (_isLaidOut && !_isHeld && !knowsTarget) TargetItem = GetClosestItem(); // the current page may have been removed
        _lastIndex = Math.Clamp(_lastIndex, 0, Math.Max(0, _items.Count - 1));
        RebuildIndicator();
    }

    public void Prev(bool immediately = false) => Turn(-1, immediately);

    public void Next(bool immediately = false) => Turn(1, immediately);

    public void Move(int index, bool immediately = false)
    {
        if (immediately) MoveImmediately(_items[index]);
        else TargetItem = _items[index];
    }

    public void MoveImmediately(Thing item)
    {
        content.Position = new(RestAt(item), 0);
        TargetItem = item;
    }

    /// <summary>Returns the page nearest to the middle; null without pages.</summary>
    public Thing? GetClosestItem() => _items.MinBy(item => Math.Abs(content.Position.X - RestAt(item)));

    protected override bool TakesDrag(Vector2 drag) => Math.Abs(drag.X) > Math.Abs(drag.Y);

    protected override void OnDragStarted()
    {
        _dragStart = (Clock.RealNow, FingerX(), _targetItem ?? GetClosestItem());
        _isHeld = true;
        _lastFingerX = _dragStart.FingerX;
        _targetItem = null;
    }

    protected override void OnDragEnded()
    {
        _isHeld = false;
        var seconds = Math.Max((float)(Clock.RealNow - _dragStart.Time), Clock.Step);
        var speed = (_dragStart.FingerX - FingerX()) / seconds;
        if (!UseSwipeBySpeed || seconds > SwipeThresholdTime || Math.Abs(speed) < SwipeSensitivity * Width)
        {
            TargetItem = GetClosestItem();
            return;
        }
        _targetItem = _dragStart.Item; // a swipe turns from the page where the drag began, even if that page is out of view already
        Turn(Math.Sign(speed), immediately: false);
    }

    protected override void OnCreated() => Thing.Add(new TouchArea());

    protected override void OnEnabled()
    {
        if (!_isHeld) return;
        _isHeld = false; // the pager was hidden during a drag
        TargetItem ??= GetClosestItem(); // code may have chosen a page while the pager was hidden
    }

    protected override void OnUpdate()
    {
        if (!_isLaidOut) Refresh();
        _isLaidOut = true;
        if (_isHeld)
        {
            content.Position += new Vector2(FingerX() - _lastFingerX, 0);
            _lastFingerX = FingerX();
        }
        else if (_targetItem is { } target)
        {
            var distance = RestAt(target) - content.Position.X;
            var hasArrived = Math.Abs(distance) < SnapDistance;
            content.Position = new(hasArrived ? RestAt(target) : content.Position.X + distance * Math.Clamp(SnapSpeed, 0, 1), 0);
            if (hasArrived) _targetItem = null;
        }
    }

    // Returns the position of the content at which this page is in the middle.
    private float RestAt(Thing item) => _items[0].Position.X - item.Position.X;

    private float FingerX() => Thing.FromWorld(World.Input.Pointer).X;

    private void Turn(int pages, bool immediately)
    {
        if ((_targetItem ?? GetClosestItem()) is not { } start) return;
        Move(Math.Clamp(_items.IndexOf(start) + pages, 0, _items.Count - 1), immediately);
    }

    private void RebuildIndicator()
    {
        _icons?.Remove();
        _icons = null;
        if (ItemIndicatorAlign == ITEM_INDICATOR_ALIGN.DISABLE || _items.Count == 0 || ActiveIcon is not { Size: var size } || DeactiveIcon is null) return;
        _icons = new(Thing, new(
            new("Icon", () => new("Icon", new Image(ActiveIcon))), new("Icon", () => new("Icon", new Image(DeactiveIcon))),
            ItemIndicatorAlign == ITEM_INDICATOR_ALIGN.TOP, size.X + IndicatorInterval, IndicatorOffset - size.Y / 2));
        _icons.Show(_lastIndex, _items.Count, Thing.Box!.Size.Y);
    }
}
