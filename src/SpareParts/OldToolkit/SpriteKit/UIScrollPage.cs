using Coppermere.OldToolkit;

namespace VelModule.SpriteRoot;

/// <summary>Listener for the pages of a list.</summary>
public interface IScrollPage
{
    void OnChangedPage(UIScrollPage scrollPage, Thing page, int index);

    /// <summary>Called before a page appears. The thing may have shown another page before.</summary>
    void OnUpdatePage(UIScrollPage scrollPage, Thing page, int index);
}

/// <summary>Fills the level buttons of a page.</summary>
public interface IScrollLevel : IScrollPage
{
    /// <param name="levelIndex">Index across all pages.</param>
    /// <returns>True to show the button.</returns>
    bool OnUpdateLevel(UIScrollPage scrollPage, Thing item, int pageIndex, int levelIndex);
}

/// <summary>
/// Divides a scrollable area into pages that are swiped one by one. Either each page has its own thing, or three things are
/// reused and a listener fills them. Belongs on the same thing as the area, after it.
/// </summary>
public sealed class UIScrollPage : Trait
{
    private const float SettleSeconds = 0.5f;
    private const string CompletedMessage = "OnCompleteSwipe";

    private PageThings _pages = new([], reusesThings: true);
    private ScrollableArea? _area;
    private IScrollPage? _listener;
    private PageIcons? _icons;
    private Motion? _tween;
    private float _destination;
    private float _downValue;
    private float _spacing; // distance between two pages in the current layout
    private double _pressTime;
    private bool _isPressed;
    private int _pageIndex;
    private int _prevPageIndex;
    private int _pageCount;

    /// <summary>Distance between two pages, in the area's units. Null means the width of the view.</summary>
    public float? PageGap { get; set; }

    /// <summary>One thing for each page. Null reuses three things for all pages.</summary>
    public IReadOnlyList<Thing>? CustomPages { get; init; }

    /// <summary>Hides custom pages that are out of view.</summary>
    public bool AutoDeactivePage { get; init; } = true;

    /// <summary>Template for a page. Null makes empty pages.</summary>
    public Template? PagePrefab { get; init; }

    /// <summary>Template for a level button. If set, each page gets a <see cref="PackagePage"/>.</summary>
    public Template? LevelPrefab { get; init; }

    public Vector2 LevelSize { get; init; }

    public Vector2 PackageMargin { get; init; }

    public Vector2 PackageOffset { get; init; }

    public int PackageWidth { get; init; } = 5;

    public int PackageHeight { get; init; } = 5;

    /// <summary>Thing whose traits are notified of page changes.</summary>
    public Thing? EventListener { get; init; }

    /// <summary>Icons that show which page is current; null for none.</summary>
    public PageIconStyle? Icons { get; init; }

    public PageSwipeRules Rules { get; init; } = new();

    public int PageCount
    {
        get => _pageCount;
        set
        {
            if (_area is null || value == _pageCount) return;
            (_pageCount, _pageIndex) = (value, 0);
            Measure(_area);
            Refresh();
        }
    }

    public int PageIndex
    {
        get => _pageIndex;
        set
        {
            value = Math.Clamp(value, 0, Math.Max(0, _pageCount - 1));
            var isNew = value != _pageIndex;
            _pageIndex = value;
            if (isNew) _pages.Arrange(value, _pageCount, _spacing);
            Refresh();
            if (isNew && _pages.Find(value) is { } page) _listener?.OnChangedPage(this, page, value);
        }
    }

    private float Spacing => PageGap ?? World.Screen.X / Thing.WorldScale.X;

    private float ValuePerPage => _pageCount > 1 ? 1f / (_pageCount - 1) : 1;

    public bool IsTweening() => _tween is { IsRunning: true };

    public void StopTween() => _tween?.Stop();

    public void ChangePage(int index, bool animate, float duration)
    {
        index = Math.Clamp(index, 0, Math.Max(0, _pageCount - 1));
        if (index != _pageIndex) _isPressed = false; // otherwise the end of a drag would turn to yet another page
        if (index != _pageIndex && animate) GoTo(index, duration);
        else if (index != _pageIndex && _area is not null)
        {
            StopTween();
            _area.Value = ValuePerPage * index;
        }
        PageIndex = index;
    }

    /// <summary>Scrolls to a page without changing <see cref="PageIndex"/>.</summary>
    public void GoTo(int index, float duration) => TweenPage(duration, ValuePerPage * index);

    public void GoToNextPage() => ChangePage(_pageIndex + 1, true, SettleSeconds);

    public void GoToPrevPage() => ChangePage(_pageIndex - 1, true, SettleSeconds);

    public void OnButtonDown()
    {
        if (_area is null || _pageCount < 2) return;
        StopTween();
        (_isPressed, _downValue, _pressTime) = (true, _area.Value, Clock.RealNow);
    }

    public void OnButtonRelease()
    {
        if (_area is null || !_isPressed) return;
        _isPressed = false;
        var delta = _area.Value - _downValue;
        var nearest = PageGap is { } gap ? Math.Max(0, (int)MathF.Round(_area.Content.Position.X / -gap)) : (int?)null;
        var target = Math.Clamp(Rules.Choose(_pageIndex, nearest, delta, (float)(Clock.RealNow - _pressTime), ValuePerPage), 0, _pageCount - 1);
        var distance = delta != 0 ? ValuePerPage - Math.Abs(delta) : Math.Abs(_area.Value - ValuePerPage * _pageIndex);
        if (delta != 0 || distance != 0) TweenPage(SettleSeconds * Math.Max(0, distance) / ValuePerPage, ValuePerPage * target);
        if (target != _pageIndex) PageIndex = target;
    }

    protected override void OnCreated()
    {
        _area = Thing.Find<ScrollableArea>();
        if (_area is null)
        {
            Debugger.Warning($"{Thing} needs a ScrollableArea.");
            return;
        }
        _listener = LevelPrefab is null ? EventListener?.Find<IScrollPage>() : EventListener?.Find<IScrollLevel>();
        if (LevelPrefab is not null && _listener is null)
        {
            Debugger.Warning("Event Listener must inherit 'IScrollLevel'");
            _area = null;
            return;
        }
        if (Icons is not null) _icons = new(Thing, Icons);
        _pages = CustomPages is null ? new([MakePage(_area), MakePage(_area), MakePage(_area)], reusesThings: true) : new(CustomPages, reusesThings: false);
        PageCount = CustomPages?.Count ?? 0;
    }

    protected override void OnEnabled()
    {
        if (_area is null) return;
        _area.Background.OnDown += OnButtonDown;
        _area.Background.OnRelease += OnButtonRelease;
        OnButtonRelease(); // the list may have been hidden during a drag
    }

    protected override void OnDisabled()
    {
        if (_area is null) return;
        _area.Background.OnDown -= OnButtonDown;
        _area.Background.OnRelease -= OnButtonRelease;
    }

    protected override void OnUpdate()
    {
        if (_area is null) return;
        if (_spacing != Spacing) Measure(_area); // needed after a change of PageGap or of the window's width
        if (!_area.IsGliding || IsTweening() || _area.Percent is <= 0 or >= 1) return;
        // The player has flung the list back from beyond its end. Without this, it would glide on and stop between two pages.
        var destination = ValuePerPage * _pageIndex;
        TweenPage(SettleSeconds * Math.Abs(_area.Value - destination) / ValuePerPage, destination);
    }

    private void Measure(ScrollableArea area)
    {
        _spacing = Spacing;
        area.SetLengths(_spacing * _pageCount, _spacing);
        area.Value = ValuePerPage * _pageIndex;
        while (CustomPages is not null && _pages.Count < _pageCount) _pages.Add(MakePage(area));
        _pages.Arrange(_pageIndex, _pageCount, _spacing);
    }

    private Thing MakePage(ScrollableArea area)
    {
        var page = PagePrefab?.Make(area.Content) ?? new Thing("Page");
        if (page.Parent is null) area.Content.Add(page);
        if (LevelPrefab is not null) (page.Find<PackagePage>() ?? page.Add<PackagePage>()).Reset(this);
        return page;
    }

    private void Refresh()
    {
        if (_pageCount == 0 || _pages.Find(_pageIndex) is not { } current) return;
        if (CustomPages is not null && AutoDeactivePage) _pages.HideAll();
        for (var index = Math.Max(0, _pageIndex - 1); index <= Math.Min(_pageCount - 1, _pageIndex + 1); index++)
            if (_pages.Find(index) is { } page) ShowPage(page, index);
        var gridHeight = LevelSize.Y * PackageHeight + PackageMargin.Y * (PackageHeight - 1);
        _icons?.Show(_pageIndex, _pageCount, LevelPrefab is null ? Extent.Of(current, withTouches: false).Height : gridHeight);
    }

    private void ShowPage(Thing page, int index)
    {
        page.Active = true;
        _listener?.OnUpdatePage(this, page, index);
        if (CustomPages is not null || _listener is not IScrollLevel levels || !page.TryFind<PackagePage>(out var package)) return;
        for (var i = 0; i < PackageWidth * PackageHeight; i++)
            package.Levels[i].Active = levels.OnUpdateLevel(this, package.Levels[i], index, index * PackageWidth * PackageHeight + i);
    }

    private void TweenPage(float duration, float destination)
    {
        if (_area is not { } area || (IsTweening() && destination == _destination)) return;
        StopTween();
        _destination = destination;
        _tween = Thing.Run(area.Value, destination, duration, value => area.Value = value).With(Ease.OutQuad).Then(() =>
        {
            EventListener?.Send(CompletedMessage, _prevPageIndex);
            _prevPageIndex = _pageIndex;
        });
    }
}
