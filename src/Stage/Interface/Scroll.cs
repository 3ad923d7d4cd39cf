using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Lets the player scroll a box by dragging or with the wheel. The contents glide on after a drag, and spring back at the ends.</summary>
/// <param name="direction">Direction in which the contents move when the player scrolls forwards: up in a list, to the left in a row.</param>
public sealed class Scroll(Vector2 direction) : Touchable
{
    // Settings of the movement. Distances are in canvas units, speeds in canvas units per second.
    private const float Friction = 1.7f; // the speed decays by exp(-Friction * seconds)
    private const float Throw = 2500; // a drag released at this speed glides on twice as fast; faster drags gain more, slower ones less
    private const float MaxSpeed = 90_000; // enough to cross the whole map in one throw
    private const float Standstill = 20; // contents that move more slowly than this count as still, so buttons in them can be clicked
    private const float MaxOverscroll = 160; // how far the player can drag the contents beyond an end
    private const float SpringSpeed = 11; // strength of the spring that pulls the contents back from beyond an end
    private const float SpeedAtEnd = 2500; // highest speed beyond an end
    private const float WheelStep = 190;
    private const float WheelSpeed = 12;
    private const float Neighbors = 80; // how much of the neighboring items is visible after scrolling to an item

    private readonly TouchArea _background = new();
    private readonly TouchArea _cover = new() { Order = int.MaxValue, Enabled = false }; // takes touches while the list glides, so that they click nothing
    private float _offset;
    private float _speed;
    private float _remaining; // distance still to go after a turn of the wheel or a key
    private Vector2 _lastPointer;
    private bool _isHeld;

    /// <summary>Distance scrolled from the start, in canvas units.</summary>
    public float Offset
    {
        get => _offset;
        set
        {
            _offset = value;
            Thing.ContentOffset = direction * value;
        }
    }

    /// <summary>Length of the contents; null to measure the children.</summary>
    public float? Length { get; set; }

    /// <summary>Largest offset at which the contents can rest.</summary>
    public float End => Math.Max(0, (Length ?? MeasureContents()) - Math.Abs(Vector2.Dot(direction, Thing.Box!.Size)));

    private bool Glides => Math.Abs(_speed) > Standstill || Math.Abs(_remaining) > Standstill;

    /// <summary>Distance beyond an end: negative at the start, positive at the end.</summary>
    private float Overscroll => _offset - Math.Clamp(_offset, 0, End);

    /// <summary>Jumps to an offset and stops there.</summary>
    public void JumpTo(float offset)
    {
        (_speed, _remaining) = (0, 0);
        Offset = Math.Clamp(offset, 0, End);
    }

    /// <summary>Scrolls smoothly by a distance, but not beyond an end.</summary>
    public void Move(float distance)
    {
        _speed = 0;
        _remaining = Math.Clamp(_offset + _remaining + distance, 0, End) - _offset;
    }

    /// <summary>Scrolls smoothly until the whole thing is visible.</summary>
    public void Show(Thing thing)
    {
        var middle = Vector2.Dot(direction, Thing.FromWorld(thing.PointToWorld(thing.Box!.Rect.Center)) - Thing.Box!.Rect.Center);
        var maxDistance = Math.Max(0, Math.Abs(Vector2.Dot(direction, Thing.Box.Size - thing.Box.Size)) / 2 - Neighbors);
        _remaining = 0;
        if (Math.Abs(middle) > maxDistance) Move(Math.Sign(middle) * maxDistance - middle);
    }

    /// <summary>Scrolls by pages, each a little shorter than the visible part.</summary>
    public void Turn(int pages) => Move(pages * 0.8f * Math.Abs(Vector2.Dot(direction, Thing.Box!.Size)));

    protected internal override bool TakesDrag(Vector2 drag) => Math.Abs(Vector2.Dot(direction, drag)) > 0.7f * drag.Length();

    protected internal override void OnPressed() => (_speed, _remaining) = (0, 0);

    protected internal override void OnDragStarted()
    {
        _isHeld = true;
        _lastPointer = LocalPointer();
        _speed = 0;
        _remaining = 0;
    }

    protected internal override void OnDragEnded()
    {
        _isHeld = false;
        _speed = Math.Clamp(_speed * (1 + Math.Abs(_speed) / Throw), -MaxSpeed, MaxSpeed);
    }

    protected internal override void OnWheel() => Move(-direction.Y * WheelStep * World.Input.Wheel);

    protected override void OnCreated()
    {
        if (Thing.Find<SortGroup>() is null) Thing.Add(new SortGroup()); // keeps the cover above the children and below everything else
        Thing.Add(_background);
        Thing.Add(_cover);
    }

    protected override void OnUpdate()
    {
        var seconds = Clock.RealDelta;
        if (_isHeld) FollowPointer(seconds);
        else if (_remaining != 0) MoveRemaining(seconds);
        else if (Overscroll != 0) SpringBack(seconds);
        else if (_speed != 0) Glide(seconds);
        var isGliding = Glides && !_isHeld;
        if (_cover.Enabled != isGliding) _cover.Enabled = isGliding;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _isHeld = false;
    }

    private Vector2 LocalPointer() => Thing.FromWorld(World.Input.Pointer);

    private void FollowPointer(float seconds)
    {
        var pulled = Vector2.Dot(direction, LocalPointer() - _lastPointer);
        _lastPointer = LocalPointer();
        _speed = float.Lerp(_speed, pulled / seconds, 0.4f); // averaged, so that a pause before the release stops the movement
        var isPulledOut = Overscroll * pulled > 0; // farther beyond the end, where the contents follow less and less
        Shift(isPulledOut ? pulled * 0.5f * Math.Max(0, 1 - Math.Abs(Overscroll) / MaxOverscroll) : pulled, MaxOverscroll);
    }

    private void MoveRemaining(float seconds)
    {
        var step = Math.Abs(_remaining) < 0.5f ? _remaining : _remaining * (1 - MathF.Exp(-WheelSpeed * seconds));
        _remaining -= step;
        Offset += step;
    }

    private void SpringBack(float seconds)
    {
        var overscroll = Overscroll;
        _speed = Math.Clamp(_speed, -SpeedAtEnd, SpeedAtEnd);
        _speed -= (SpringSpeed * SpringSpeed * overscroll + 2 * SpringSpeed * _speed) * seconds;
        if (Math.Abs(overscroll) < 0.5f && Math.Abs(_speed) < Standstill) JumpTo(_offset);
        else Offset += _speed * seconds;
    }

    private void Glide(float seconds)
    {
        _speed = Math.Abs(_speed) < Standstill / 2 ? 0 : _speed * MathF.Exp(-Friction * seconds);
        Shift(_speed * seconds, SpeedAtEnd * seconds);
    }

    // Moves the contents at once. The limit keeps a fast movement from taking them out of sight beyond an end.
    private void Shift(float distance, float maxOverscroll) => Offset = Math.Clamp(_offset + distance, -maxOverscroll, End + maxOverscroll);

    private float MeasureContents()
    {
        Thing.Box!.Arrangement?.UpdateLayoutIfScheduled();
        var start = Side(Thing.Box.Rect, Math.Max);
        var end = start;
        foreach (var child in Thing.Children)
            if (child is { Active: true, Box.Rect: var area })
                end = Math.Min(end, Side(area with { X = area.X + child.Position.X, Y = area.Y + child.Position.Y }, Math.Min));
        return start - end;
    }

    private float Side(Rect area, Func<float, float, float> choose) =>
        choose(Vector2.Dot(direction, new(area.X, area.Y)), Vector2.Dot(direction, new(area.Right, area.Top)));
}
