namespace VelModule.Localization;

/// <summary>Keeps the label beside it in the player's language, in letters that suit it.</summary>
/// <param name="textKey">The name of the thing if empty; <see cref="None"/> for words that are the same everywhere.</param>
/// <param name="fontMaterialKey">The texts tell which style that is. The name of the one that is there if empty.</param>
/// <param name="fontKey">They may also tell a font, in place of the style's own.</param>
public sealed class LocalizationText(string textKey = "", string fontMaterialKey = "", string fontKey = "") : Trait
{
    public const string None = "__NONE__";

    private string _styleKey = fontMaterialKey;

    protected override void OnEnabled()
    {
        LocalizationHelper.Manager.LanguageChanged += Follow;
        ReloadAll();
    }

    protected override void OnDisabled() => LocalizationHelper.Manager.LanguageChanged -= Follow;

    public void ReloadAll()
    {
        if (Thing.Find<Label>() is not { } label) return;
        if (textKey != None) ChangeText(label);
        ChangeFontMaterial(label);
        if (LocalizationHelper.GetFont(fontKey) is { } font) label.Style = label.Style with { Font = font };
    }

    private void Follow(SystemLanguage old, SystemLanguage language) => ReloadAll();

    private void ChangeText(Label label)
    {
        var text = LocalizationHelper.GetString(textKey.Length > 0 ? textKey : Thing.Name);
        if (text.Length > 0) label.Text = text.Replace(@"\n", "\n");
    }

    // Where there is none of that name, the one that is there stays.
    private void ChangeFontMaterial(Label label)
    {
        if (_styleKey.Length == 0) _styleKey = label.Style.Name;
        if (LocalizationHelper.GetMaterial(_styleKey) is { } style) label.Style = style;
    }
}
