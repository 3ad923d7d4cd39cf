namespace VelModule.Localization;

/// <summary>Keeps the image beside it in the player's language: the texts tell which picture that is.</summary>
/// <param name="spriteKey">The name of the picture that is there if empty.</param>
public sealed class LocalizationImage(string spriteKey = "") : Trait
{
    private string _key = spriteKey;

    protected override void OnEnabled()
    {
        LocalizationHelper.Manager.LanguageChanged += Follow;
        ReloadSprite();
    }

    protected override void OnDisabled() => LocalizationHelper.Manager.LanguageChanged -= Follow;

    /// <summary>Where there is none for this language, the one that is there stays.</summary>
    public void ReloadSprite()
    {
        if (Thing.Find<Image>() is not { } image) return;
        if (_key.Length == 0) _key = image.Picture?.Name ?? "";
        if (LocalizationHelper.TryGetString(_key, out var name) && World.Pictures.Find(name) is { } picture) image.Picture = picture;
    }

    private void Follow(SystemLanguage old, SystemLanguage language) => ReloadSprite();
}
