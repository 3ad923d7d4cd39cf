namespace VelModule.Localization;

/// <summary>Keeps the picture on the same thing in the player's language. Texts contain the names of the pictures.</summary>
/// <param name="spriteKey">Key of the text. If empty, the name of the current picture is the key.</param>
public abstract class LocalizedPicture(string spriteKey) : Trait
{
    private string _key = spriteKey;

    protected abstract Picture? Shown { get; set; }

    protected override void OnEnabled()
    {
        LocalizationHelper.Manager.LanguageChanged += OnLanguageChanged;
        ReloadSprite();
    }

    protected override void OnDisabled() => LocalizationHelper.Manager.LanguageChanged -= OnLanguageChanged;

    /// <summary>Keeps the current picture if none is found for the key.</summary>
    public void ReloadSprite()
    {
        if (_key.Length == 0) _key = Shown?.Name ?? "";
        if (LocalizationHelper.GetSprite(_key) is { } picture) Shown = picture;
    }

    private void OnLanguageChanged(SystemLanguage old, SystemLanguage language) => ReloadSprite();
}

/// <summary>For images of the interface.</summary>
/// <inheritdoc/>
public sealed class LocalizationImage(string spriteKey = "") : LocalizedPicture(spriteKey)
{
    protected override Picture? Shown
    {
        get => Thing.Find<Image>()?.Picture;
        set => Thing.Find<Image>()?.Picture = value;
    }
}

/// <summary>For sprites in the world.</summary>
/// <inheritdoc/>
public sealed class LocalizationSpriteRenderer(string spriteKey = "") : LocalizedPicture(spriteKey)
{
    protected override Picture? Shown
    {
        get => Thing.Find<Sprite>()?.Picture;
        set => Thing.Find<Sprite>()?.Picture = value;
    }
}
