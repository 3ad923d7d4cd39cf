namespace VelModule.SpriteRoot;

/// <summary>Shows another sprite while a touch item is held.</summary>
public sealed class UISpriteButton(UIItem item) : Trait
{
    /// <summary>If empty, the sprite doesn't change.</summary>
    public string ButtonDownSprite { get; init; } = "";

    /// <inheritdoc cref="ButtonDownSprite"/>
    public string ButtonUpSprite { get; init; } = "";

    /// <summary>Stays down until the finger is lifted, even outside the item.</summary>
    public bool UseOnReleaseInsteadOfOnUp { get; init; }

    public bool IsDown { get; private set; }

    protected override void OnEnabled()
    {
        item.OnDown += Press;
        if (UseOnReleaseInsteadOfOnUp) item.OnRelease += Release;
        else item.OnUp += Release;
    }

    protected override void OnStarted() => Show();

    protected override void OnDisabled()
    {
        item.OnDown -= Press;
        item.OnRelease -= Release;
        item.OnUp -= Release;
    }

    private void Press()
    {
        IsDown = true;
        Show();
    }

    private void Release()
    {
        IsDown = false;
        Show();
    }

    private void Show()
    {
        var name = IsDown ? ButtonDownSprite : ButtonUpSprite;
        if (name.Length > 0) Thing.Find<BaseSprite>()?.SetSprite(name);
    }
}
