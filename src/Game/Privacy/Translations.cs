using Coppermere.Content;
using VelModule.Localization;

namespace VelModule.TWConsent;

/// <summary>Texts that players must not misunderstand, in ten languages. English is the fallback, also if the font lacks a letter.</summary>
internal static class Translations
{
    private static readonly Shipped<LocalizationString> Texts = new("TWConsentLocalization", Read, () => new());

    public static string Get(string key)
    {
        var text = In(Language, key);
        return text.Length > 0 && Label.CanWrite(text) ? text : In(SystemLanguage.English, key);
    }

    // Readers of both Chinese scripts get the same translation. For them it is better than English.
    internal static SystemLanguage Language =>
        LocalizationHelper.Manager.GetLanguage() is var language && language is SystemLanguage.ChineseSimplified or SystemLanguage.ChineseTraditional
            ? SystemLanguage.Chinese
            : language;

    /// <summary>Replaces "{0}" with the name of the maker, and "\n" with a line break.</summary>
    private static string In(SystemLanguage language, string key) => Texts.Value.GetString(language, key)
        .Replace("{0}", TWConsentSetting.Current.companyDisplayName, StringComparison.Ordinal)
        .Replace(@"\n", "\n", StringComparison.Ordinal);

    private static LocalizationString Read(string text)
    {
        var texts = new LocalizationString();
        texts.LoadStringInfosFromJson(text);
        return texts;
    }
}
