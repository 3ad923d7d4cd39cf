using Coppermere.OldToolkit;

namespace VelModule.SpriteRoot;

/// <summary>
/// Item that can be pressed. Inside another item, such as a list, it is pressed only after the finger has rested on it for a
/// moment. With <see cref="IsHoverEnabled"/>, it is pressed at once, and its touch area is larger while it is held.
/// </summary>
public class UIItem : Touchable
{
    private const float DelayedPressThreshold = 0.05f; // seconds

    private PressArea? _area;
    private float _stationary = float.PositiveInfinity; // seconds that the finger has rested on the item; infinite if no delayed press is waiting

    public event Action? OnDown;
    public event Action? OnUp;
    public event Action? OnClick;
    public event Action? OnRelease;

    /// <inheritdoc cref="UIManager.IsExcuteButton"/>
    public static bool IsExcuteButton => UIManager.Instance.IsExcuteButton;

    public bool IsChildOfAnotherUIItem { get; set; }

    /// <summary>Pressing an item inside this one presses this one, too.</summary>
    public bool RegisterPressFromChildren { get; set; }

    /// <summary>Tracks the finger until it is lifted: the item goes up when the finger leaves and down again when it returns.</summary>
    public bool IsHoverEnabled { get; set; }

    /// <summary>Thing that handles the item's events. Its traits have the methods named by the MethodName properties. They receive this item.</summary>
    public Thing? SendMessageTarget { get; set; }

    /// <summary>Trait that has the asynchronous methods: those whose names begin with "CoOn".</summary>
    public Trait? Handler { get; set; }

    public string OnDownMethodName { get; set; } = "";

    public string OnUpMethodName { get; set; } = "";

    public string OnClickMethodName { get; set; } = "";

    public string OnReleaseMethodName { get; set; } = "";

    /// <summary>Pressed, with the finger still on the item.</summary>
    public bool IsDown { get; private set; }

    /// <summary>Size of the touch area while the item is held.</summary>
    public Vector2 DownColliderSize => _area?.DownSize ?? Vector2.Zero;

    private UIItem? ParentItem => IsChildOfAnotherUIItem ? Thing.Parent?.FindAbove<UIItem>() : null;

    private bool IsDelayed => IsChildOfAnotherUIItem && !IsHoverEnabled;

    /// <summary>Makes the current size of the touch area the default.</summary>
    public void UpdateDefaultColliderSize() => _area?.SaveSize();

    /// <summary>Keeps the size of the touch area on the screen constant while the item is scaled.</summary>
    /// <param name="scale">The item's default size divided by its current size.</param>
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

    /// <returns>False if the item is pressed already.</returns>
    internal bool Press(bool fromChild = false)
    {
        if (IsDown) return false;
        if (IsLive && (!fromChild || RegisterPressFromChildren))
        {
            if (IsDelayed) (IsDown, _stationary) = (true, 0);
            else Down(tracks: true);
        }
        ParentItem?.Press(fromChild: true);
        return true;
    }

    /// <summary>Called once a frame while the item is held.</summary>
    internal void UpdateTouch()
    {
        if (IsDown && IsDelayed && _stationary < DelayedPressThreshold)
        {
            var isStill = UIManager.Instance.FingerMoved < UIManager.Instance.ScrollBeginThreshold;
            _stationary = isStill ? _stationary + Clock.Delta : 0;
            if (_stationary >= DelayedPressThreshold) Down(tracks: true);
        }
        ParentItem?.UpdateTouch();
    }

    /// <summary>Called once a frame while the finger is down.</summary>
    /// <param name="hovered">Item that is under the finger now.</param>
    /// <returns>The item that tracks the finger from now on.</returns>
    internal UIItem? Follow(UIItem? hovered)
    {
        if (hovered == this)
        {
            if (IsHoverEnabled && !IsDown) Down(tracks: false);
            return this;
        }
        if (!IsDown) return IsHoverEnabled ? this : ParentItem is { } parent ? parent.Follow(hovered) : this;
        if (hovered?.IsIn(this) == true) return this;
        var next = IsHoverEnabled ? this : ParentItem?.Follow(hovered);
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

    /// <param name="position">Position in the world.</param>
    internal bool IsAt(Vector2 position) => _area?.Covers(position) == true;

    private bool IsIn(UIItem other) => ParentItem is { } parent && (parent == other || parent.IsIn(other));

    private void Down(bool tracks)
    {
        (IsDown, _stationary) = (true, float.PositiveInfinity);
        if (tracks && IsHoverEnabled)
            _area?.Grow(UIManager.Instance.ButtonExpandThreshold, comesForward: !RegisterPressFromChildren); // a list's touch area stays behind its buttons
        OnDown?.Invoke();
        DoSendMessage(OnDownMethodName);
        if (ParentItem is { IsDown: false } parent) parent.Down(tracks);
    }

    private void EndTracking()
    {
        if (IsHoverEnabled) _area?.ResetSize();
    }

    private void DoSendMessage(string method)
    {
        if (SendMessageTarget.Exists() && method.Length > 0 && !IsExcuteButton) CoSendMessage(SendMessageTarget, method).Forget();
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
                // Stops waiting if the handler is hidden, because its method would never end.
                if (!routine.IsCompleted) await World.Waits.Until(() => routine.IsCompleted || !handler.IsLive);
            }
        }
        finally
        {
            manager.IsExcuteButton = false;
        }
    }
}
