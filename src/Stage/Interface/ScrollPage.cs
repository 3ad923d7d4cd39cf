using System.Numerics;
using VovUzorudid.Diagnostics;

namespace Coppermere.Stage;

/// <summary>
/// Shows its thing's children as pages side by side. The player pulls from one to the next, or flicks; what he lets go glides
/// to the nearest. Pages fill the screen, or the thing's box if a <see cref="Mask"/> on it cuts them.
/// </summary>
public sealed class ScrollPage : Touchable
{
    private const float TransferSpeed = 10; // a second, of the way that is left
    private const float FlickSeconds = 0.3f; // a longer pull is none
    private const float FlickSpeed = 0.4f; // pages a second
    private const float Give = 0.3f; // beyond the first and the last page

    private readonly List<Thing> _visiblePages = [];
    private float _place; // in pages from the first
    private int _destination;
    private Vector2 _hand;
    private bool _isHeld;
    private (int Page, float Place, double Time) _begin; // of the pull

    /// <summary>The player, or somebody else, leads to another page.</summary>
    public event Action<int>? OnMoveTo;

    /// <summary>A page comes into view: which, and the page.</summary>
    public event Action<int, Thing>? OnAppearPage;

    /// <summary>One has gone out of it.</summary>
    public event Action<int, Thing>? OnDisappearPage;

    public enum CONTENT_SIZE { LOCAL, VIEWPORT }

    /// <summary>Whether each page has its own width, or as much room as is seen at once.</summary>
    public CONTENT_SIZE ContentSize { get; init; } = CONTENT_SIZE.VIEWPORT;

    /// <summary>Between two pages.</summary>
    public float PageGap { get; init; }

    public int PageCount => Thing.Children.Count;

    /// <summary>The nearest page; -1 without pages. Setting it goes there at once, and tells nobody.</summary>
    public int CurrentIndex
    {
        get => Math.Min(Last, (int)MathF.Round(Math.Max(0, _place)));
        set
        {
            if (value < 0 || value > Last) return;
            _destination = value;
            _place = value;
            if (IsLive) Lay();
        }
    }

    private int Last => PageCount - 1;

    private float Viewport => Thing.Has<Mask>(out _) ? Thing.Box!.Size.X : World.Screen.X * Picture.PerWorldUnit;

    /// <summary>Glides there.</summary>
    public void MoveTo(int index)
    {
        if (index == _destination) return;
        _destination = index;
        OnMoveTo?.Invoke(index);
    }

    /// <summary>Goes there at once, if there is such a page.</summary>
    public void MoveNext() => CurrentIndex++;

    /// <inheritdoc cref="MoveNext"/>
    public void MovePrev() => CurrentIndex--;

    /// <summary>Adds a page behind all others.</summary>
    public void AddPage(Thing page)
    {
        Thing.Add(page);
        if (IsLive) Lay();
    }

    /// <summary>Hands back the page that was there, and closes the gap; null if there was none.</summary>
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

    protected internal override void OnDragStarted() => (_isHeld, _hand, _begin) = (true, Hand(), (CurrentIndex, _place, Clock.RealNow));

    protected internal override void OnDragEnded()
    {
        _isHeld = false;
        var seconds = (float)(Clock.RealNow - _begin.Time);
        var speed = (_place - _begin.Place) / Math.Max(seconds, Clock.Step);
        var isFlick = CurrentIndex == _begin.Page && seconds < FlickSeconds && Math.Abs(speed) > FlickSpeed;
        MoveTo(Math.Clamp(CurrentIndex + (isFlick ? Math.Sign(speed) : 0), 0, Last));
    }

    protected override void OnEnabled() => Lay();

    protected override void OnUpdate()
    {
        if (_isHeld) Follow();
        else if (Math.Abs(_destination - _place) < 0.001f) _place = _destination;
        else _place += (_destination - _place) * Math.Min(1, TransferSpeed * Clock.RealDelta);
        Lay();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _isHeld = false;
    }

    private Vector2 Hand() => Thing.FromWorld(World.Input.Pointer);

    private void Follow()
    {
        var pulled = (_hand.X - Hand().X) / WayFrom(Near());
        _hand = Hand();
        _place += _place < 0 || _place > Last ? pulled * Give : pulled;
    }

    private void Lay()
    {
        if (PageCount == 0) return;
        var (near, view) = (Near(), Viewport);
        var x = (near - _place) * WayFrom(near);
        for (var i = 0; i < near; i++) x -= WayFrom(i);
        for (var i = 0; i <= Last; i++)
        {
            var page = Thing.Children[i];
            page.Active = Math.Abs(x) < (WidthOf(i) + view) / 2;
            page.Position = new(x, 0);
            x += WayFrom(i);
        }
        TellWhatIsSeen();
    }

    // Who hears it may add pages.
    private void TellWhatIsSeen()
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

    /// <summary>The page from which it goes on to what is in the middle.</summary>
    private int Near() => Math.Clamp((int)MathF.Floor(_place), 0, Math.Max(0, Last - 1));

    /// <summary>From the middle of a page to that of the next.</summary>
    private float WayFrom(int index) => (WidthOf(index) + WidthOf(Math.Min(index + 1, Last))) / 2 + PageGap;

    private float WidthOf(int index) => ContentSize == CONTENT_SIZE.LOCAL ? Thing.Children[index].Box!.Size.X : Viewport;
}
