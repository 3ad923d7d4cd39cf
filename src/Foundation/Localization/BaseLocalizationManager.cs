using Coppermere.Storage;
using VovUzorudid.Diagnostics;

namespace VelModule.Localization;

/// <summary>Provides texts in the player's language: that of the device, until the player selects another.</summary>
public class BaseLocalizationManager
{
    private const string CurrentLanguageKey = "VELMODULE_LOCALIZATION_LANGUAGE";

    private SystemLanguage _language = (SystemLanguage)Preferences.Current.GetInt(CurrentLanguageKey, (int)SystemLanguages.Current);

    /// <summary>Raised when the language changes, with the old and the new language.</summary>
    public event Action<SystemLanguage, SystemLanguage>? LanguageChanged;

    protected LocalizationString Strings { get; } = new();

    public SystemLanguage GetLanguage() => _language;

    /// <summary>Tells the listeners the current language, unless it is unknown.</summary>
    public void Initialize() => OnChangeLanguage(SystemLanguage.Unknown, _language);

    public void ChangeLanguage(SystemLanguage language)
    {
        if (language == _language) return;
        var old = _language;
        _language = language;
        PreferenceSaver.Set(CurrentLanguageKey, (int)language);
        Debugger.Info($"ChangeLocale to {language}");
        OnChangeLanguage(old, language);
    }

    public string GetString(string key) => Strings.GetString(_language, key);

    public bool TryGetString(string key, out string message) => TryGetString(_language, key, out message);

    /// <inheritdoc cref="LocalizationString.TryGetString"/>
    public bool TryGetString(SystemLanguage language, string key, out string message) => Strings.TryGetString(language, key, out message);

    protected virtual void OnChangeLanguage(SystemLanguage old, SystemLanguage language)
    {
        if (old != language) LanguageChanged?.Invoke(old, language);
    }
}

/// <summary>Provides texts, but never reports a change of the language.</summary>
public class LoadOnlyLocalizationManager : BaseLocalizationManager
{
    protected override void OnChangeLanguage(SystemLanguage old, SystemLanguage language)
    {
    }
}
