namespace Coppermere.OldToolkit;

/// <summary>
/// A row of things that always rests on one of them. The finger pulls towards a neighbour: let go early it springs back, far
/// enough it goes on. What can be touched is the view's own box.
/// </summary>
public sealed class ScrollView : Trait
{
    private const float Across = 0.5f; // a pull that leads less along the row moves nothing

    private Vector2 _initPosition;
    private Vector2 _rootPosition; // when the pull began, or had reached the next thing
    private Vector2 _goal; // where it rests next
    private Vector2 _down;
    private Vector2 _current;
    private int _currentIndex;
    private int _targetIndex;
    private bool _isWithinMargin = true;
    private bool _isDown;
    private Motion? _motion;

    /// <summary>What moves: a child of the view.</summary>
    public required Thing ItemRoot { get; init; }

    /// <summary>Children of the root, in their order.</summary>
    public IReadOnlyList<Thing> Items { get; init; } = [];

    /// <summary>Rests two units lower.</summary>
    public bool HaveExpendSlot { get; init; }

    /// <summary>A shorter pull moves nothing.</summary>
    public float Margin { get; init; }

    public float ScrollSensitivity { get; init; } = 1;

    /// <summary>At 0 it doesn't glide, but jumps.</summary>
    public float BounceBackSpeed { get; init; } = 1;

    /// <summary>The share of the way to a neighbour from which it goes on.</summary>
    public float BounceBackRate { get; init; } = 0.25f;

    /// <summary>In which a single thing can be pulled.</summary>
    public Vector2 DefaultDirection { get; init; } = Vector2.UnitX;

    /// <summary>Has the methods named below; they get the view's thing.</summary>
    public Thing? TargetObject { get; set; }

    public string MessageScrollBegin { get; init; } = "";

    public string MessageScroll { get; init; } = "";

    public string MessageScrollEnd { get; init; } = "";

    public Action<ScrollView>? OnScrollBegin { get; set; }

    public Action<ScrollView>? OnScroll { get; set; }

    public Action<ScrollView>? OnScrollEnd { get; set; }

    public int GetScrollIndex() => _currentIndex;

    /// <param name="index">At most the last one.</param>
    /// <param name="time">Seconds; 0 for at once.</param>
    public void SetScrollIndex(int index, float time)
    {
        StopGliding();
        index = Math.Min(index, Items.Count - 1);
        if (index != _currentIndex) Tell(MessageScroll, OnScroll);
        _currentIndex = _targetIndex = index;
        if (Items.Count == 0) return;

        var place = _initPosition - Items[index].Position;
        if (HaveExpendSlot) place.Y -= 2;
        if ((place.Y > 10 || index >= 1) && place.X >= 0) place.Y += 1;
        _goal = place;
        if (time > 0)
        {
            _motion = ItemRoot.SlideTo(place, time).With(Ease.InOutCubic).Then(ScrollEnd);
            return;
        }
        ItemRoot.Position = place;
        ScrollEnd();
    }

    public void ScrollEnd() => Tell(MessageScrollEnd, OnScrollEnd);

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
        Tell(MessageScrollBegin, OnScrollBegin);
    }

    private void Drag(Vector2 finger)
    {
        _current = finger;
        var move = (_current - _down) * ScrollSensitivity;
        var distance = move.Length();
        if (distance == 0 || (distance <= Margin && _isWithinMargin)) return;
        if (distance > Margin)
        {
            if (_isWithinMargin) Tell(MessageScroll, OnScroll);
            _isWithinMargin = false;
        }
        if (Items.Count == 0) return;

        _targetIndex = FindNeighbour(move / distance);
        var axis = AxisTo(_targetIndex, move);
        var along = axis == Vector2.Zero ? 0 : Vector2.Dot(Vector2.Normalize(axis), move / distance);
        if (Math.Abs(along) < Across) return;
        var pull = along < 0 ? along / 2 : along; // away from the neighbour it gives less
        ItemRoot.Position = _rootPosition + Vector2.Normalize(axis) * distance * pull;
        if (distance <= axis.Length() || pull <= 0) return;
        SetScrollIndex(_targetIndex, 0);
        (_down, _rootPosition) = (_current, ItemRoot.Position);
    }

    private void Release()
    {
        if (Items.Count == 0) return;
        var way = Items[_currentIndex].Position - Items[_targetIndex].Position;
        var move = (_current - _down) * ScrollSensitivity;
        var isFarEnough = Vector2.Dot(way, move) > 0 && move.Length() > way.Length() * BounceBackRate;
        var chosen = isFarEnough ? _targetIndex : _currentIndex;
        var left = (ItemRoot.Position - _initPosition + Items[chosen].Position).Length();
        SetScrollIndex(chosen, BounceBackSpeed <= 0 ? 0 : MathF.Sqrt(left) / BounceBackSpeed);
    }

    private int FindNeighbour(Vector2 direction)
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

    // It stands where it was going to, but nobody is told.
    private void StopGliding()
    {
        if (_motion is not { IsRunning: true }) return;
        _motion.Stop();
        ItemRoot.Position = _goal;
    }

    private void Tell(string message, Action<ScrollView>? listener)
    {
        if (message.Length > 0) TargetObject?.Send(message, Thing);
        listener?.Invoke(this);
    }
}
