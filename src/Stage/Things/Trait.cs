namespace Coppermere.Stage;

/// <summary>Defines something that a thing does or shows. The hooks are called in the order in which they are declared here.</summary>
public abstract class Trait
{
    private Thing? _thing;
    private CancellationTokenSource? _whileLive;
    private bool _enabled = true;
    private bool _isCreated;

    public Thing Thing => _thing ?? throw new InvalidOperationException($"{GetType().Name} doesn't belong to a thing yet.");

    public World World => Thing.World;

    public bool Enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            if (_thing is not null) Refresh();
        }
    }

    /// <summary>The trait is enabled, and its thing is live: active and in an open scene.</summary>
    public bool IsLive { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Canceled when the trait is disabled, hidden or destroyed. Pass it to waits that should end then.</summary>
    public CancellationToken WhileLive
    {
        get
        {
            if (!IsLive) return new(canceled: true);
            return (_whileLive ??= new()).Token;
        }
    }

    internal bool HasThing => _thing is not null;

    internal bool IsStarted { get; set; }

    /// <summary>Lets methods wait for a time or a condition. Waits continue when the trait is disabled, unless they get <see cref="WhileLive"/>.</summary>
    protected Waits Wait => World.Waits;

    protected Clock Clock => World.Clock;

    /// <summary>Removes only this trait from its thing.</summary>
    public void Remove()
    {
        if (IsDestroyed) return;
        MarkDestroyed();
        _thing?.Remove(this);
    }

    /// <summary>Called once, when the thing becomes live for the first time. By then the thing is complete.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Called each time the trait becomes live, immediately.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Called once, before the first update.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnUpdate() { }

    /// <summary>Called after all waits and motions of the frame, for clips and particles.</summary>
    protected virtual void OnAnimate() { }

    /// <summary>Called in each frame after everything has moved.</summary>
    protected virtual void OnLateUpdate() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    /// <summary>Called when the trait is added to a thing, which may still be incomplete.</summary>
    private protected virtual void OnJoined() { }

    internal void JoinThing(Thing thing)
    {
        if (_thing is not null) throw new InvalidOperationException($"{this} can't be added to {thing} too.");
        _thing = thing;
        OnJoined();
    }

    internal void Create()
    {
        if (_isCreated || IsDestroyed) return;
        _isCreated = true;
        Guarded.Call(this, static trait => trait.OnCreated());
    }

    internal void Start() => OnStarted();

    internal void Update() => OnUpdate();

    internal void Animate() => OnAnimate();

    internal void LateUpdate() => OnLateUpdate();

    internal void Refresh()
    {
        var shouldBeLive = _enabled && _isCreated && !IsDestroyed && Thing.IsLive;
        if (shouldBeLive == IsLive) return;
        IsLive = shouldBeLive;
        World.Current.Drawing.OrderChanged();
        if (shouldBeLive)
        {
            World.Hooks.Add(this);
            Guarded.Call(this, static trait => trait.OnEnabled());
            return;
        }
        _whileLive?.Cancel();
        _whileLive = null;
        Guarded.Call(this, static trait => trait.OnDisabled());
    }

    internal void MarkDestroyed()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        Refresh();
        if (_isCreated) Guarded.Call(this, static trait => trait.OnDestroyed());
    }

    public override string ToString() => $"{GetType().Name} of {_thing?.ToString() ?? "nothing"}";
}
