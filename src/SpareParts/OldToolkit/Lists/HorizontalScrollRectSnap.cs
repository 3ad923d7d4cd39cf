using VelModule.SpriteRoot;

namespace VelModule;

/// <summary>Hears what a <see cref="HorizontalScrollRectSnap"/> shows.</summary>
public interface IScrollRectSnap
{
    void OnChangeItem(int index, Thing item);

    /// <summary>It is about to get its place in the row.</summary>
    void OnUpdateItem(int index, Thing item);
}

/// <summary>Where the row of signs stands that tells on which page one is.</summary>
public enum ITEM_INDICATOR_ALIGN { DISABLE, TOP, BOTTOM }

/// <summary>
/// Pages in a row, of which one comes to rest in the middle of the box. The player pulls them along, and a quick swipe turns
/// exactly one.
/// </summary>
/// <param name="content">A thing below this one, whose active children are the pages.</param>
public sealed class HorizontalScrollRectSnap(Thing content) : Touchable
{
    private const float Near = 1; // canvas units: there it rests

    private readonly List<Thing> _items = [];
    private PageIcons? _icons;
    private Thing? _targetItem;
    private int _lastIndex;
    private bool _isLaid;
    private bool _isHeld;
    private float _hand;
    private (double Time, float Hand, Thing? Item) _begin; // of the pull

    /// <summary>The player, or somebody else, leads to another page.</summary>
    public event Action<int, Thing>? OnChangeItem;

    public IScrollRectSnap? EventListener { get; set; }

    public ITEM_INDICATOR_ALIGN ItemIndicatorAlign
    {
        get;
        set { if (field != value) { field = value; RebuildIndicator(); } }
    }

    /// <summary>Stands for the page that is seen. Without both signs there is no row of them.</summary>
    public Picture? ActiveIcon { get; init; }

    /// <summary>Stands for each of the others.</summary>
    public Picture? DeactiveIcon { get; init; }

    /// <summary>Between two signs.</summary>
    public float IndicatorInterval
    {
        get;
        set { if (field != value) { field = value; RebuildIndicator(); } }
    }

    /// <summary>How far the signs are moved out from their edge.</summary>
    public float IndicatorOffset
    {
        get;
        set { if (field != value) { field = value; RebuildIndicator(); } }
    }

    /// <summary>As much room between two pages as beside the first.</summary>
    public bool UseScreenSpacing { get; init; }

    /// <summary>The share of the way that is left, for each frame.</summary>
    public float SnapSpeed { get; set; } = 0.5f;

    public bool UseSwipeBySpeed { get; set; } = true;

    /// <summary>Seconds; a longer pull is no swipe.</summary>
    public float SwipeThresholdTime { get; set; } = 0.2f;

    /// <summary>Widths of the box a second; a slower pull is no swipe.</summary>
    public float SwipeSensitivity { get; set; } = 0.3f;

    /// <summary>The page to which it glides; null when it rests.</summary>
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

    /// <summary>Sets the pages in a row, after some have come or gone.</summary>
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

    /// <summary>The page nearest to the middle; null if there is none.</summary>
    public Thing? GetClosestItem() => _items.MinBy(item => Math.Abs(content.Position.X - RestAt(item)));

    protected override bool TakesDrag(Vector2 drag) => Math.Abs(drag.X) > Math.Abs(drag.Y);

    protected override void OnDragStarted()
    {
        _begin = (Clock.RealNow, Hand(), _targetItem ?? GetClosestItem());
        (_isHeld, _hand, _targetItem) = (true, _begin.Hand, null);
    }

    protected override void OnDragEnded()
    {
        _isHeld = false;
        var seconds = Math.Max((float)(Clock.RealNow - _begin.Time), Clock.Step);
        var speed = (_begin.Hand - Hand()) / seconds;
        if (!UseSwipeBySpeed || seconds > SwipeThresholdTime || Math.Abs(speed) < SwipeSensitivity * Width)
        {
            TargetItem = GetClosestItem();
            return;
        }
        _targetItem = _begin.Item; // it may be out of sight already
        Turn(Math.Sign(speed), immediately: false);
    }

    protected override void OnCreated() => Thing.Add(new TouchArea());

    protected override void OnUpdate()
    {
        if (!_isLaid) Refresh();
        _isLaid = true;
        if (_isHeld)
        {
            content.Position += new Vector2(Hand() - _hand, 0);
            _hand = Hand();
        }
        else if (_targetItem is { } target)
        {
            var way = RestAt(target) - content.Position.X;
            var isThere = Math.Abs(way) < Near;
            content.Position = new(isThere ? RestAt(target) : content.Position.X + way * Math.Clamp(SnapSpeed, 0, 1), 0);
            if (isThere) _targetItem = null;
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _isHeld = false;
    }

    // The first page rests where the content does.
    private float RestAt(Thing item) => _items[0].Position.X - item.Position.X;

    private float Hand() => Thing.FromWorld(World.Input.Pointer).X;

    private void Turn(int by, bool immediately)
    {
        if ((_targetItem ?? GetClosestItem()) is not { } start) return;
        Move(Math.Clamp(_items.IndexOf(start) + by, 0, _items.Count - 1), immediately);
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
