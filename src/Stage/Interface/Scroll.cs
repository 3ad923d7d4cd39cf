using System.Numerics;

namespace Coppermere.Stage;

/// <summary>
/// Lets the player push along what lies in a box, like paper on a table: it goes with the hand, glides on when that lets go,
/// and gives a little at its ends. The wheel moves it too.
/// </summary>
/// <param name="way">In which the children go while the player looks on: up in a list, to the left in a row.</param>
public sealed class Scroll(Vector2 way) : Touchable
{
    // In canvas units and seconds.
    private const float Friction = 1.7f; // how much of its speed it loses
    private const float Throw = 2500; // a hand twice as fast throws more than twice as far: this one throws twice as far
    private const float MostSpeed = 90_000; // the whole map in one throw
    private const float Rest = 20; // slower than that is no motion
    private const float Give = 160; // how far the hand can pull it beyond an end
    private const float SpringSpeed = 11; // at which an end brings it back
    private const float SpeedAtEnd = 2500; // that an end can catch
    private const float WheelStep = 190;
    private const float WheelSpeed = 12;
    private const float Neighbours = 80; // how much of them is seen beside what is shown

    private readonly TouchArea _back = new();
    private readonly TouchArea _cover = new() { Order = int.MaxValue, Enabled = false }; // a touch stops what glides, and clicks nothing on it
    private float _offset;
    private float _speed;
    private float _left; // of the way that wheel and keys ask for
    private Vector2 _hand;
    private bool _isHeld;

    /// <summary>How far the player has looked on from the start.</summary>
    public float Offset
    {
        get => _offset;
        set
        {
            _offset = value;
            Thing.ContentOffset = way * value;
        }
    }

    /// <summary>The length of all that can be seen by and by. As far as the children reach, unless set.</summary>
    public float? Length { get; set; }

    /// <summary>The largest offset at which it rests.</summary>
    public float End => Math.Max(0, (Length ?? Reach()) - Math.Abs(Vector2.Dot(way, Thing.Box!.Size)));

    private bool Glides => Math.Abs(_speed) > Rest || Math.Abs(_left) > Rest;

    /// <summary>Beyond the start if negative, beyond the end if positive.</summary>
    private float Over => _offset - Math.Clamp(_offset, 0, End);

    /// <summary>Stands still there from now on.</summary>
    public void Stop(float offset)
    {
        (_speed, _left) = (0, 0);
        Offset = Math.Clamp(offset, 0, End);
    }

    /// <summary>Goes on by that much, softly, but not beyond an end.</summary>
    public void Move(float by)
    {
        _speed = 0;
        _left = Math.Clamp(_offset + _left + by, 0, End) - _offset;
    }

    /// <summary>Goes on, softly, until all of a thing in it can be seen.</summary>
    public void Show(Thing thing)
    {
        var middle = Vector2.Dot(way, Thing.FromWorld(thing.PointToWorld(thing.Box!.Rect.Center)) - Thing.Box!.Rect.Center);
        var room = Math.Max(0, Math.Abs(Vector2.Dot(way, Thing.Box.Size - thing.Box.Size)) / 2 - Neighbours);
        _left = 0;
        if (Math.Abs(middle) > room) Move(Math.Sign(middle) * room - middle);
    }

    /// <summary>Goes on by most of what is seen at once.</summary>
    public void Turn(int pages) => Move(pages * 0.8f * Math.Abs(Vector2.Dot(way, Thing.Box!.Size)));

    protected internal override bool TakesDrag(Vector2 drag) => Math.Abs(Vector2.Dot(way, drag)) > 0.7f * drag.Length();

    protected internal override void OnPressed() => (_speed, _left) = (0, 0);

    protected internal override void OnDragStarted() => (_isHeld, _hand, _speed, _left) = (true, Hand(), 0, 0);

    protected internal override void OnDragEnded()
    {
        _isHeld = false;
        _speed = Math.Clamp(_speed * (1 + Math.Abs(_speed) / Throw), -MostSpeed, MostSpeed);
    }

    protected internal override void OnWheel() => Move(-way.Y * WheelStep * World.Input.Wheel);

    protected override void OnCreated()
    {
        if (Thing.Find<SortGroup>() is null) Thing.Add(new SortGroup()); // the cover lies over the children, and over nothing else
        Thing.Add(_back);
        Thing.Add(_cover);
    }

    protected override void OnUpdate()
    {
        var seconds = Clock.RealDelta;
        if (_isHeld) Follow(seconds);
        else if (_left != 0) GoOn(seconds);
        else if (Over != 0) SpringBack(seconds);
        else if (_speed != 0) Glide(seconds);
        if (_cover.Enabled != (Glides && !_isHeld)) _cover.Enabled = !_cover.Enabled;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _isHeld = false;
    }

    private Vector2 Hand() => Thing.FromWorld(World.Input.Pointer);

    private void Follow(float seconds)
    {
        var pulled = Vector2.Dot(way, Hand() - _hand);
        _hand = Hand();
        _speed = float.Lerp(_speed, pulled / seconds, 0.4f); // a hand that rests before it lets go throws nothing
        Offset += Over == 0 ? pulled : pulled * 0.5f * Math.Max(0, 1 - Math.Abs(Over) / Give);
    }

    private void GoOn(float seconds)
    {
        var step = Math.Abs(_left) < 0.5f ? _left : _left * (1 - MathF.Exp(-WheelSpeed * seconds));
        _left -= step;
        Offset += step;
    }

    private void SpringBack(float seconds)
    {
        var over = Over;
        _speed = Math.Clamp(_speed, -SpeedAtEnd, SpeedAtEnd);
        _speed -= (SpringSpeed * SpringSpeed * over + 2 * SpringSpeed * _speed) * seconds;
        if (Math.Abs(over) < 0.5f && Math.Abs(_speed) < Rest) Stop(_offset);
        else Offset += _speed * seconds;
    }

    private void Glide(float seconds)
    {
        _speed = Math.Abs(_speed) < Rest / 2 ? 0 : _speed * MathF.Exp(-Friction * seconds);
        Offset += _speed * seconds;
    }

    private float Reach()
    {
        var start = Side(Thing.Box!.Rect, Math.Max);
        var end = start;
        foreach (var child in Thing.Children)
            if (child is { Active: true, Box.Rect: var area })
                end = Math.Min(end, Side(area with { X = area.X + child.Position.X, Y = area.Y + child.Position.Y }, Math.Min));
        return start - end;
    }

    private float Side(Rect area, Func<float, float, float> choose) =>
        choose(Vector2.Dot(way, new(area.X, area.Y)), Vector2.Dot(way, new(area.Right, area.Top)));
}
