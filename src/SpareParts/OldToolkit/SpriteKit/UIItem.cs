using Coppermere.OldToolkit;

namespace VelModule.SpriteRoot;

/// <summary>
/// Something that can be pressed. Inside another item, such as a list, it is only pressed once the finger has rested on it for
/// a moment. While it is held, its touch area is larger than it looks.
/// </summary>
public class UIItem : Touchable
{
    private const float DelayedPressThreshold = 0.05f; // seconds

    private PressArea? _area;
    private float _stationary = float.PositiveInfinity; // how long the finger has rested on a press that waits

    public event Action? OnDown;
    public event Action? OnUp;
    public event Action? OnClick;
    public event Action? OnRelease;

    /// <inheritdoc cref="UIManager.IsExcuteButton"/>
    public static bool IsExcuteButton => UIManager.Instance.IsExcuteButton;

    public bool IsChildOfAnotherUIItem { get; set; }

    /// <summary>A press of an item in it is a press of this one too.</summary>
    public bool RegisterPressFromChildren { get; set; }

    /// <summary>Keeps the finger until it is lifted: it goes up as that leaves, and down again as it comes back.</summary>
    public bool IsHoverEnabled { get; set; }

    /// <summary>Has the methods named below; they get the item.</summary>
    public Thing? SendMessageTarget { get; set; }

    /// <summary>Runs those that take their time, whose names begin with "CoOn".</summary>
    public Trait? Handler { get; set; }

    public string OnDownMethodName { get; set; } = "";

    public string OnUpMethodName { get; set; } = "";

    public string OnClickMethodName { get; set; } = "";

    public string OnReleaseMethodName { get; set; } = "";

    /// <summary>Pressed, with the finger still on it.</summary>
    public bool IsDown { get; private set; }

    /// <summary>Of the touch area while the item is held.</summary>
    public Vector2 DownColliderSize => _area?.DownSize ?? Vector2.Zero;

    private UIItem? ParentItem => IsChildOfAnotherUIItem ? Thing.Parent?.FindAbove<UIItem>() : null;

    private bool Waits => IsChildOfAnotherUIItem && !IsHoverEnabled;

    /// <summary>The present size of the touch area is the one at rest.</summary>
    public void UpdateDefaultColliderSize() => _area?.Remember();

    /// <summary>Keeps the held area as large as it was on the screen while the item shrinks or grows.</summary>
    /// <param name="scale">The item's size at rest by its present one.</param>
    public void SetColliderSize(float scale) => _area?.Resize(scale);

    protected override void OnCreated() => _area = PressArea.Of(Thing);

    protected override void OnPressed() => UIManager.Instance.Press(this);

    protected override void OnPointerEntered() => UIManager.Instance.Hover(this, true);

    protected override void OnPointerLeft() => UIManager.Instance.Hover(this, false);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EndTracking();
        IsDown = false;
    }

    /// <returns>False if it is pressed already.</returns>
    internal bool Press(bool fromChild = false)
    {
        if (IsDown) return false;
        if (IsLive && (!fromChild || RegisterPressFromChildren))
        {
            if (Waits) (IsDown, _stationary) = (true, 0);
            else Down(tracks: true);
        }
        ParentItem?.Press(fromChild: true);
        return true;
    }

    /// <summary>Once a frame while it is held.</summary>
    internal void UpdateTouch()
    {
        if (IsDown && Waits && _stationary < DelayedPressThreshold)
        {
            var rests = UIManager.Instance.FingerMoved < UIManager.Instance.ScrollBeginThreshold;
            _stationary = rests ? _stationary + Clock.Delta : 0;
            if (_stationary >= DelayedPressThreshold) Down(tracks: true);
        }
        ParentItem?.UpdateTouch();
    }

    /// <summary>The finger has moved.</summary>
    /// <param name="under">The item on which it is now.</param>
    /// <returns>The item that has the finger from now on.</returns>
    internal UIItem? Follow(UIItem? under)
    {
        if (under == this)
        {
            if (IsHoverEnabled && !IsDown) Down(tracks: false);
            return this;
        }
        if (!IsDown) return IsHoverEnabled ? this : ParentItem is { } parent ? parent.Follow(under) : this;
        if (under?.IsIn(this) == true) return this;
        var next = IsHoverEnabled ? this : ParentItem?.Follow(under);
        Up(endsTracking: false, next);
        return next;
    }

    internal void Up(bool endsTracking, UIItem? next)
    {
        if (IsDown)
        {
            IsDown = false;
            if (endsTracking) EndTracking();
            OnUp?.Invoke();
            DoSendMessage(OnUpMethodName);
        }
        if (ParentItem is { } parent && parent != next) parent.Up(endsTracking, next);
    }

    internal void Release()
    {
        EndTracking();
        if (IsDown)
        {
            Up(endsTracking: true, this);
            OnClick?.Invoke();
            DoSendMessage(OnClickMethodName);
        }
        OnRelease?.Invoke();
        DoSendMessage(OnReleaseMethodName);
        ParentItem?.Release();
    }

    /// <param name="place">In the world.</param>
    internal bool IsAt(Vector2 place) => _area?.Covers(place) == true;

    private bool IsIn(UIItem other) => ParentItem is { } parent && (parent == other || parent.IsIn(other));

    private void Down(bool tracks)
    {
        (IsDown, _stationary) = (true, float.PositiveInfinity);
        if (tracks && IsHoverEnabled)
            _area?.Grow(UIManager.Instance.ButtonExpandThreshold, comesForward: !RegisterPressFromChildren); // what lies in a list stays in front of it
        OnDown?.Invoke();
        DoSendMessage(OnDownMethodName);
        if (ParentItem is { IsDown: false } parent) parent.Down(tracks);
    }

    private void EndTracking()
    {
        if (IsHoverEnabled) _area?.Rest();
    }

    private void DoSendMessage(string method)
    {
        if (SendMessageTarget.IsHere() && method.Length > 0 && !IsExcuteButton) CoSendMessage(SendMessageTarget, method).Forget();
    }

    private async Task CoSendMessage(Thing target, string method)
    {
        var manager = UIManager.Instance;
        manager.IsExcuteButton = true;
        try
        {
            if (!method.StartsWith("CoOn", StringComparison.Ordinal)) target.Send(method, this, isRequired: true);
            else if (Handler is { } handler)
            {
                var routine = handler.Run(method, this);
                if (!routine.IsCompleted) await World.Waits.Until(() => routine.IsCompleted || !handler.IsLive); // a routine may stop with its thing
            }
        }
        finally
        {
            manager.IsExcuteButton = false;
        }
    }
}
