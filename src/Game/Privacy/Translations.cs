using Coppermere.Content;
using VelModule.Localization;

namespace VelModule.TWConsent;

/// <summary>What nobody may misunderstand, in ten languages. For all others English stands in, and where letters are missing.</summary>
internal static class Translations
{
    private static readonly Shipped<LocalizationString> Texts = new("TWConsentLocalization", Read, () => new());

    public static string Get(string key)
    {
        var text = In(Language, key);
        return text.Length > 0 && Label.CanWrite(text) ? text : In(SystemLanguage.English, key);
    }

    // There is one way of writing Chinese here: to its readers it is nearer than English, whichever is theirs.
    internal static SystemLanguage Language =>
        LocalizationHelper.Manager.GetLanguage() is var language && language is SystemLanguage.ChineseSimplified or SystemLanguage.ChineseTraditional
            ? SystemLanguage.Chinese
            : language;

    /// <summary>A text may name the maker, "{0}", and break its lines as translators' tables do: "\n".</summary>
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
