namespace VelModule.Localization;

/// <summary>Keeps what is drawn beside it in the player's language: the texts tell which picture that is.</summary>
/// <param name="spriteKey">The name of the picture that is there if empty.</param>
public abstract class LocalizedPicture(string spriteKey) : Trait
{
    private string _key = spriteKey;

    protected abstract Picture? Shown { get; set; }

    protected override void OnEnabled()
    {
        LocalizationHelper.Manager.LanguageChanged += Follow;
        ReloadSprite();
    }

    protected override void OnDisabled() => LocalizationHelper.Manager.LanguageChanged -= Follow;

    /// <summary>Where there is none of that name, the one that is there stays.</summary>
    public void ReloadSprite()
    {
        if (_key.Length == 0) _key = Shown?.Name ?? "";
        if (LocalizationHelper.GetSprite(_key) is { } picture) Shown = picture;
    }

    private void Follow(SystemLanguage old, SystemLanguage language) => ReloadSprite();
}

/// <summary>For a part of the interface.</summary>
/// <inheritdoc/>
public sealed class LocalizationImage(string spriteKey = "") : LocalizedPicture(spriteKey)
{
    protected override Picture? Shown
    {
        get => Thing.Find<Image>()?.Picture;
        set => Thing.Find<Image>()?.Picture = value;
    }
}

/// <summary>For a part of the world.</summary>
/// <inheritdoc/>
public sealed class LocalizationSpriteRenderer(string spriteKey = "") : LocalizedPicture(spriteKey)
{
    protected override Picture? Shown
    {
        get => Thing.Find<Sprite>()?.Picture;
        set => Thing.Find<Sprite>()?.Picture = value;
    }
}
