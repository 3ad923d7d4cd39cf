namespace Coppermere.OldToolkit;

/// <summary>
/// Row of items that always comes to rest on one of them. The player drags towards a neighbor: a short drag springs back, a
/// longer one moves on. Drags count anywhere in the view's box.
/// </summary>
public sealed class ScrollView : Trait
{
    private const float MinAlignment = 0.5f; // cosine of the largest angle between drag and row; steeper drags are ignored

    private Vector2 _initPosition;
    private Vector2 _rootPosition; // position of the item root when the drag began or last reached an item
    private Vector2 _goal; // position at which the item root comes to rest
    private Vector2 _down;
    private Vector2 _current;
    private int _currentIndex;
    private int _targetIndex;
    private bool _isWithinMargin = true;
    private bool _isDown;
    private Motion? _motion;

    /// <summary>Child of the view that holds the items and moves.</summary>
    public required Thing ItemRoot { get; init; }

    /// <summary>Children of <see cref="ItemRoot"/>, in order.</summary>
    public IReadOnlyList<Thing> Items { get; init; } = [];

    /// <summary>Moves the resting position of all items down by two units.</summary>
    public bool HaveExpendSlot { get; init; }

    /// <summary>Minimum length of a drag, in world units. Shorter drags are ignored.</summary>
    public float Margin { get; init; }

    public float ScrollSensitivity { get; init; } = 1;

    /// <summary>Speed at which the items glide to their resting place; 1 is normal. At 0 they jump there.</summary>
    public float BounceBackSpeed { get; init; } = 1;

    /// <summary>Share of the distance to a neighbor after which a released drag moves on to it.</summary>
    public float BounceBackRate { get; init; } = 0.25f;

    /// <summary>Direction in which the player can drag if there is only one item.</summary>
    public Vector2 DefaultDirection { get; init; } = Vector2.UnitX;

    /// <summary>Thing that handles the view's events. Its traits have the methods named by the Message properties. They receive the view's thing.</summary>
    public Thing? TargetObject { get; set; }

    public string MessageScrollBegin { get; init; } = "";

    public string MessageScroll { get; init; } = "";

    public string MessageScrollEnd { get; init; } = "";

    public Action<ScrollView>? OnScrollBegin { get; set; }

    public Action<ScrollView>? OnScroll { get; set; }

    public Action<ScrollView>? OnScrollEnd { get; set; }

    public int GetScrollIndex() => _currentIndex;

    /// <param name="index">Limited to the last item.</param>
    /// <param name="time">Seconds; 0 moves at once.</param>
    public void SetScrollIndex(int index, float time)
    {
        StopGliding();
        index = Math.Min(index, Items.Count - 1);
        if (index != _currentIndex) Notify(MessageScroll, OnScroll);
        _currentIndex = _targetIndex = index;
        if (Items.Count == 0) return;

        var position = _initPosition - Items[index].Position;
        if (HaveExpendSlot) position.Y -= 2;
        if ((position.Y > 10 || index >= 1) && position.X >= 0) position.Y += 1;
        _goal = position;
        if (time > 0)
        {
            _motion = ItemRoot.SlideTo(position, time).With(Ease.InOutCubic).Then(ScrollEnd);
            return;
        }
        ItemRoot.Position = position;
        ScrollEnd();
    }

    public void ScrollEnd() => Notify(MessageScrollEnd, OnScrollEnd);

    protected override void OnCreated()
    {
        if (ItemRoot.Parent != Thing) Debugger.Warning("Item Root's Parent must be ScrollView!!!");
        if (ItemRoot.Scale != Vector2.One) Debugger.Warning("Item Root's LocalScale must be Vector3.one!!!");
        foreach (var _ in Items.Where(item => item.Parent != ItemRoot)) Debugger.Warning("Scroll Items Root's Parent must be ItemRoot!!!");
        _initPosition = ItemRoot.Position;
    }

    protected override void OnStarted() => SetScrollIndex(_currentIndex, 0);

    protected override void OnUpdate()
    {
        if (Clock.Delta == 0) return;
        var (input, isOver) = (World.Input, Thing.Box?.Covers(World.Input.Pointer) == true);
        if (input.PointerWentDown && !_isDown)
        {
            _isDown = isOver;
            if (isOver) Press(input.Pointer);
        }
        else if (input.PointerIsDown && _isDown && isOver) Drag(input.Pointer);
        else if (!input.PointerIsDown && _isDown)
        {
            _isDown = false;
            Release();
        }
    }

    private void Press(Vector2 finger)
    {
        StopGliding();
        _isWithinMargin = true;
        (_down, _current, _rootPosition) = (finger, finger, ItemRoot.Position);
        Notify(MessageScrollBegin, OnScrollBegin);
    }

    private void Drag(Vector2 finger)
    {
        _current = finger;
        var move = (_current - _down) * ScrollSensitivity;
        var distance = move.Length();
        if (distance == 0 || (distance <= Margin && _isWithinMargin)) return;
        if (distance > Margin)
        {
            if (_isWithinMargin) Notify(MessageScroll, OnScroll);
            _isWithinMargin = false;
        }
        if (Items.Count == 0) return;

        _targetIndex = FindNeighbor(move / distance);
        var axis = AxisTo(_targetIndex, move);
        var alignment = axis == Vector2.Zero ? 0 : Vector2.Dot(Vector2.Normalize(axis), move / distance);
        if (Math.Abs(alignment) < MinAlignment) return;
        var pull = alignment < 0 ? alignment / 2 : alignment; // beyond the first and the last item, the row moves only half as far as the finger
        ItemRoot.Position = _rootPosition + Vector2.Normalize(axis) * distance * pull;
        if (distance <= axis.Length() || pull <= 0) return;
        SetScrollIndex(_targetIndex, 0);
        (_down, _rootPosition) = (_current, ItemRoot.Position);
    }

    private void Release()
    {
        if (Items.Count == 0) return;
        var toCurrent = Items[_currentIndex].Position - Items[_targetIndex].Position;
        var move = (_current - _down) * ScrollSensitivity;
        var isFarEnough = Vector2.Dot(toCurrent, move) > 0 && move.Length() > toCurrent.Length() * BounceBackRate;
        var newIndex = isFarEnough ? _targetIndex : _currentIndex;
        var remaining = (ItemRoot.Position - _initPosition + Items[newIndex].Position).Length();
        SetScrollIndex(newIndex, BounceBackSpeed <= 0 ? 0 : MathF.Sqrt(remaining) / BounceBackSpeed);
    }

    private int FindNeighbor(Vector2 direction)
    {
        if (Items.Count == 1) return _targetIndex;
        if (_currentIndex == 0) return 1;
        if (_currentIndex == Items.Count - 1) return _currentIndex - 1;
        return (direction + To(_currentIndex + 1)).LengthSquared() > (direction + To(_currentIndex - 1)).LengthSquared()
            ? _currentIndex - 1
            : _currentIndex + 1;

        Vector2 To(int index) => Vector2.Normalize(Items[index].Position - Items[_currentIndex].Position);
    }

    private Vector2 AxisTo(int target, Vector2 move) => target != _currentIndex ? Items[_currentIndex].Position - Items[target].Position
        : Vector2.Dot(move, DefaultDirection) > 0 ? -DefaultDirection : DefaultDirection;

    // Moves the items to their resting place at once, without notifying listeners.
    private void StopGliding()
    {
        if (_motion is not { IsRunning: true }) return;
        _motion.Stop();
        ItemRoot.Position = _goal;
    }

    private void Notify(string message, Action<ScrollView>? listener)
    {
        if (message.Length > 0) TargetObject?.Send(message, Thing);
        listener?.Invoke(this);
    }
}
