namespace Coppermere.Stage;

/// <summary>What a thing does or shows. Its hooks are called in the order in which they stand here.</summary>
public abstract class Trait
{
    private Thing? _thing;
    private CancellationTokenSource? _whileLive;
    private bool _enabled = true;
    private bool _isCreated;

    public Thing Thing => _thing ?? throw new InvalidOperationException($"{GetType().Name} belongs to no thing yet.");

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

    /// <summary>Enabled, on a thing that lives.</summary>
    public bool IsLive { get; private set; }

    public bool IsGone { get; private set; }

    /// <summary>Ends when the trait is switched off, hidden or destroyed. What it awaits with this token ends with it.</summary>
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

    /// <summary>Waits that go on even when this trait is switched off; hand them <see cref="WhileLive"/> to end with it.</summary>
    protected Waits Wait => World.Waits;

    protected Clock Clock => World.Clock;

    /// <summary>Takes this trait alone off its thing.</summary>
    public void Remove()
    {
        if (IsGone) return;
        MarkGone();
        _thing?.Remove(this);
    }

    /// <summary>Once, when the thing first lives. Everything that was set while it was built is there.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Each time the trait comes to life, within the call that wakes it.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Once, before the first update.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnUpdate() { }

    /// <summary>After all waits and motions of the frame: the time of clips and particles.</summary>
    protected virtual void OnAnimate() { }

    /// <summary>Comes when everything has moved.</summary>
    protected virtual void OnLateUpdate() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    /// <summary>As soon as the trait belongs to a thing, which may still be in the making.</summary>
    private protected virtual void OnJoined() { }

    internal void JoinThing(Thing thing)
    {
        if (_thing is not null) throw new InvalidOperationException($"{this} can't join {thing} too.");
        _thing = thing;
        OnJoined();
    }

    internal void Create()
    {
        if (_isCreated || IsGone) return;
        _isCreated = true;
        Guarded.Call(this, static trait => trait.OnCreated());
    }

    internal void Start() => OnStarted();

    internal void Update() => OnUpdate();

    internal void Animate() => OnAnimate();

    internal void LateUpdate() => OnLateUpdate();

    internal void Refresh()
    {
        var lives = _enabled && _isCreated && !IsGone && Thing.IsLive;
        if (lives == IsLive) return;
        IsLive = lives;
        World.Current.Drawing.OrderChanged();
        if (lives)
        {
            World.Hooks.Add(this);
            Guarded.Call(this, static trait => trait.OnEnabled());
            return;
        }
        _whileLive?.Cancel();
        _whileLive = null;
        Guarded.Call(this, static trait => trait.OnDisabled());
    }

    internal void MarkGone()
    {
        if (IsGone) return;
        IsGone = true;
        Refresh();
        if (_isCreated) Guarded.Call(this, static trait => trait.OnDestroyed());
    }

    public override string ToString() => $"{GetType().Name} of {_thing?.ToString() ?? "nothing"}";
}
