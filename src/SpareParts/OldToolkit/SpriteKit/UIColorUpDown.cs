namespace VelModule.SpriteRoot;

/// <summary>Tints a <see cref="UIItem"/> while it is held.</summary>
public sealed class UIColorUpDown : Trait
{
    private readonly Dictionary<Drawable, Color> _upColors = [];
    private bool _isDown;

    /// <summary>Thing to tint. Null means this trait's own thing.</summary>
    public Thing? Target { get; init; }

    /// <summary>If set, its thing is tinted instead of <see cref="Target"/>.</summary>
    public BaseSprite? ButtonSprite { get; init; }

    /// <summary>Also tints everything inside the thing.</summary>
    public bool IsChildTween { get; init; }

    public float TweenDuration { get; init; } = 0.1f;

    public Color UpColor { get; set; } = Color.White;

    public Color DownColor { get; set; } = new(0.85f, 0.85f, 0.85f);

    private Thing Tinted => ButtonSprite?.Thing ?? Target ?? Thing;

    /// <summary>Stores the colors of the released item: <see cref="UpColor"/> for the tinted thing, and the current colors of its descendants.</summary>
    /// <param name="apply">Sets the tinted thing itself to <see cref="UpColor"/> now.</param>
    public void SetColor(bool apply)
    {
        foreach (var part in IsChildTween ? Tinted.FindAllBelow<Drawable>(hiddenToo: true) : [.. Tinted.Traits.OfType<Drawable>()])
        {
            var isTarget = part.Thing == Tinted;
            if (isTarget && apply) part.Tint = UpColor;
            _upColors[part] = isTarget ? UpColor : part.Tint;
        }
    }

    public void OnChangeTheme() => SetColor(apply: true);

    protected override void OnStarted() => SetColor(apply: false);

    protected override void OnEnabled()
    {
        if (!Thing.TryFind<UIItem>(out var item)) return;
        item.OnDown += Press;
        item.OnUp += Release;
    }

    protected override void OnDisabled()
    {
        if (!Thing.TryFind<UIItem>(out var item)) return;
        item.OnDown -= Press;
        item.OnUp -= Release;
        if (_isDown) Release(); // hidden while it was held, so the item won't report the release
    }

    private void Press()
    {
        _isDown = true;
        Tween((part, up) => part.Thing == Tinted ? DownColor : up * DownColor);
    }

    private void Release()
    {
        _isDown = false;
        Tween((_, up) => up);
    }

    private void Tween(Func<Drawable, Color, Color> getColor)
    {
        World.Motions.Stop(this);
        foreach (var (part, up) in _upColors)
            if (part.Exists()) part.TintTo(getColor(part, up), TweenDuration).Tagged(this);
    }
}
