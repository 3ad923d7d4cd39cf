using System.Numerics;

namespace Coppermere.Stage;

/// <summary>
/// Shows its thing's children as pages side by side, each as wide as the screen. The player pulls from one to the next, or
/// flicks; what he lets go glides to the nearest.
/// </summary>
public sealed class ScrollPage : Touchable
{
    private const float TransferSpeed = 10; // a second, of the way that is left
    private const float FlickSeconds = 0.3f; // a longer pull is none
    private const float FlickSpeed = 0.4f; // pages a second
    private const float Give = 0.3f; // beyond the first and the last page

    private float _place; // in pages from the first
    private int _destination;
    private Vector2 _hand;
    private bool _isHeld;
    private (int Page, float Place, double Time) _begin; // of the pull

    /// <summary>The player, or somebody else, leads to another page.</summary>
    public event Action<int>? Moved;

    /// <summary>The nearest page. Setting it goes there at once, and tells nobody.</summary>
    public int CurrentIndex
    {
        get => Math.Clamp((int)MathF.Round(_place), 0, Last);
        set
        {
            _destination = value;
            _place = value;
            Lay();
        }
    }

    private int Last => Thing.Children.Count - 1;

    private float Width => World.Screen.X * Picture.PerWorldUnit;

    /// <summary>Glides there.</summary>
    public void MoveTo(int index)
    {
        if (index == _destination) return;
        _destination = index;
        Moved?.Invoke(index);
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
        var pulled = (_hand.X - Hand().X) / Width;
        _hand = Hand();
        _place += _place < 0 || _place > Last ? pulled * Give : pulled;
    }

    private void Lay()
    {
        for (var i = 0; i <= Last; i++)
        {
            var page = Thing.Children[i];
            page.Active = Math.Abs(i - _place) < 1;
            page.Position = new((i - _place) * Width, 0);
        }
    }
}
