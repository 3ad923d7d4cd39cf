using System.Numerics;
using VovUzorudid.Diagnostics;

namespace Coppermere.Stage;

/// <summary>
/// Shows its thing's children as pages side by side. The player drags or flicks from one to the next; after the release the
/// nearest page glides into place. Pages fill the screen, or the thing's box if a <see cref="Mask"/> on it hides the rest.
/// </summary>
public sealed class ScrollPage : Touchable
{
    private const float TransferSpeed = 10; // speed of a gliding page: this many times the remaining distance per second
    private const float FlickSeconds = 0.3f; // a longer drag isn't a flick
    private const float FlickSpeed = 0.4f; // pages per second; a slower drag isn't a flick
    private const float OverscrollShare = 0.3f; // beyond the first and the last page, the pages follow only this share of a drag

    private readonly List<Thing> _visiblePages = [];
    private float _position; // scroll position in pages: 0 is the first page, 0.5 is halfway to the second one
    private int _destination;
    private Vector2 _lastPointer;
    private bool _isHeld;
    private (int Page, float Position, double Time) _dragStart;

    /// <summary>Raised with the new index when the player or the game moves to another page.</summary>
    public event Action<int>? OnMoveTo;

    /// <summary>Raised when a page comes into view, with its index.</summary>
    public event Action<int, Thing>? OnAppearPage;

    /// <summary>Raised when a page has left the view, with its index.</summary>
    public event Action<int, Thing>? OnDisappearPage;

    public enum CONTENT_SIZE { LOCAL, VIEWPORT }

    /// <summary>Whether pages keep their own width (LOCAL) or fill the visible area (VIEWPORT).</summary>
    public CONTENT_SIZE ContentSize { get; init; } = CONTENT_SIZE.VIEWPORT;

    /// <summary>Distance between two pages, in canvas units.</summary>
    public float PageGap { get; init; }

    public int PageCount => Thing.Children.Count;

    /// <summary>Index of the nearest page; -1 without pages. Setting it jumps there without raising <see cref="OnMoveTo"/>.</summary>
    public int CurrentIndex
    {
        get => Math.Min(Last, (int)MathF.Round(Math.Max(0, _position)));
        set
        {
            if (value < 0 || value > Last) return;
            _destination = value;
            _position = value;
            if (IsLive) ArrangePages();
        }
    }

    private int Last => PageCount - 1;

    private float Viewport => Thing.TryFind<Mask>(out _) ? Thing.Box!.Size.X : World.Screen.X * Picture.PerWorldUnit;

    /// <summary>Glides to a page.</summary>
    public void MoveTo(int index)
    {
        if (index == _destination) return;
        _destination = index;
        OnMoveTo?.Invoke(index);
    }

    /// <summary>Jumps to the next page, if there is one.</summary>
    public void MoveNext() => CurrentIndex++;

    /// <summary>Jumps to the previous page, if there is one.</summary>
    public void MovePrev() => CurrentIndex--;

    public void AddPage(Thing page)
    {
        Thing.Add(page);
        if (IsLive) ArrangePages();
    }

    /// <summary>Removes a page and returns it; null if there is no such page.</summary>
    public Thing? RemovePage(int index)
    {
        if (index < 0 || index > Last)
        {
            Debugger.Error($"{this} has no page {index} to remove.");
            return null;
        }

        var page = Thing.Children[index];
        page.MoveTo(null);
        page.Active = true;
        _visiblePages.Remove(page);
        CurrentIndex = Math.Min(CurrentIndex, Last);
        return page;
    }

    protected internal override bool TakesDrag(Vector2 drag) => Last > 0 && Math.Abs(drag.X) > Math.Abs(drag.Y);

    protected internal override void OnDragStarted()
    {
        _isHeld = true;
        _lastPointer = LocalPointer();
        _dragStart = (CurrentIndex, _position, Clock.RealNow);
    }

    protected internal override void OnDragEnded()
    {
        _isHeld = false;
        var seconds = (float)(Clock.RealNow - _dragStart.Time);
        var speed = (_position - _dragStart.Position) / Math.Max(seconds, Clock.Step);
        var isFlick = CurrentIndex == _dragStart.Page && seconds < FlickSeconds && Math.Abs(speed) > FlickSpeed;
        MoveTo(Math.Clamp(CurrentIndex + (isFlick ? Math.Sign(speed) : 0), 0, Last));
    }

    protected override void OnEnabled() => ArrangePages();

    protected override void OnUpdate()
    {
        if (_isHeld) FollowPointer();
        else if (Math.Abs(_destination - _position) < 0.001f) _position = _destination;
        else _position += (_destination - _position) * Math.Min(1, TransferSpeed * Clock.RealDelta);
        ArrangePages();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _isHeld = false;
    }

    private Vector2 LocalPointer() => Thing.FromWorld(World.Input.Pointer);

    private void FollowPointer()
    {
        var pulled = (_lastPointer.X - LocalPointer().X) / DistanceToNext(LeftPage());
        _lastPointer = LocalPointer();
        _position += _position < 0 || _position > Last ? pulled * OverscrollShare : pulled;
    }

    private void ArrangePages()
    {
        if (PageCount == 0) return;
        var (leftPage, viewport) = (LeftPage(), Viewport);
        var x = (leftPage - _position) * DistanceToNext(leftPage);
        for (var i = 0; i < leftPage; i++) x -= DistanceToNext(i);
        for (var i = 0; i <= Last; i++)
        {
            var page = Thing.Children[i];
            page.Active = Math.Abs(x) < (WidthOf(i) + viewport) / 2;
            page.Position = new(x, 0);
            x += DistanceToNext(i);
        }
        RaisePageEvents();
    }

    // Tells the listeners which pages have come into view or left it. Listeners may add pages during the loop.
    private void RaisePageEvents()
    {
        for (var i = 0; i <= Last; i++)
            if (Thing.Children[i] is { Active: true } page && !_visiblePages.Contains(page))
            {
                _visiblePages.Add(page);
                OnAppearPage?.Invoke(i, page);
            }
        for (var i = 0; i <= Last; i++)
            if (Thing.Children[i] is { Active: false } page && _visiblePages.Remove(page)) OnDisappearPage?.Invoke(i, page);
    }

    /// <summary>Index of the page at the center of the view or left of it, but never the last page.</summary>
    private int LeftPage() => Math.Clamp((int)MathF.Floor(_position), 0, Math.Max(0, Last - 1));

    /// <summary>Distance from the middle of a page to the middle of the next one.</summary>
    private float DistanceToNext(int index) => (WidthOf(index) + WidthOf(Math.Min(index + 1, Last))) / 2 + PageGap;

    private float WidthOf(int index) => ContentSize == CONTENT_SIZE.LOCAL ? Thing.Children[index].Box!.Size.X : Viewport;
}
