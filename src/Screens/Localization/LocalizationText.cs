namespace VelModule.Localization;

/// <summary>Keeps the label beside it in the player's language.</summary>
/// <param name="textKey">The name of the thing if empty.</param>
public sealed class LocalizationText(string textKey = "") : Trait
{
    protected override void OnEnabled()
    {
        LocalizationHelper.Manager.LanguageChanged += Follow;
        ChangeText();
    }

    protected override void OnDisabled() => LocalizationHelper.Manager.LanguageChanged -= Follow;

    private void Follow(SystemLanguage old, SystemLanguage language) => ChangeText();

    private void ChangeText()
    {
        var text = LocalizationHelper.Manager.GetString(textKey.Length > 0 ? textKey : Thing.Name);
        if (text.Length > 0 && Thing.Find<Label>() is { } label) label.Text = text.Replace(@"\n", "\n");
    }
}
