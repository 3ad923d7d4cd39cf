namespace VelModule.Localization;

/// <summary>Keeps text and font of the label on the same thing in the player's language.</summary>
/// <param name="textKey">If empty, the name of the thing is the key. <see cref="None"/> keeps the label's text.</param>
/// <param name="fontMaterialKey">Key of a text that names the style. If empty, the name of the label's style is the key.</param>
/// <param name="fontKey">Key of a text that names a font, which replaces the font of the style.</param>
public sealed class LocalizationText(string textKey = "", string fontMaterialKey = "", string fontKey = "") : Trait
{
    public const string None = "__NONE__";

    private string _styleKey = fontMaterialKey;

    protected override void OnEnabled()
    {
        LocalizationHelper.Manager.LanguageChanged += OnLanguageChanged;
        ReloadAll();
    }

    protected override void OnDisabled() => LocalizationHelper.Manager.LanguageChanged -= OnLanguageChanged;

    public void ReloadAll()
    {
        if (Thing.Find<Label>() is not { } label) return;
        if (textKey != None) ChangeText(label);
        ChangeFontMaterial(label);
        if (LocalizationHelper.GetFont(fontKey) is { } font) label.Style = label.Style with { Font = font };
    }

    private void OnLanguageChanged(SystemLanguage old, SystemLanguage language) => ReloadAll();

    private void ChangeText(Label label)
    {
        var text = LocalizationHelper.GetString(textKey.Length > 0 ? textKey : Thing.Name);
        if (text.Length > 0) label.Text = text.Replace(@"\n", "\n");
    }

    // Keeps the current style if none is found for the key.
    private void ChangeFontMaterial(Label label)
    {
        if (_styleKey.Length == 0) _styleKey = label.Style.Name;
        if (LocalizationHelper.GetMaterial(_styleKey) is { } style) label.Style = style;
    }
}
