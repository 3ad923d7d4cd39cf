namespace VelModule.SpriteRoot;

/// <summary>Shows another sprite while a <see cref="UIItem"/> is held.</summary>
public sealed class UISpriteButton(UIItem item) : Trait
{
    /// <summary>Sprite to show while the item is held. If empty, the sprite doesn't change.</summary>
    public string ButtonDownSprite { get; init; } = "";

    /// <summary>Sprite to show while the item isn't held. If empty, the sprite doesn't change.</summary>
    public string ButtonUpSprite { get; init; } = "";

    /// <summary>Shows the held sprite until the finger is lifted, even if the finger has left the item.</summary>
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
        if (IsDown) Release(); // hidden while it was held, so the item won't report the release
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
