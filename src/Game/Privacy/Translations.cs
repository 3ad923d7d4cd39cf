using Coppermere.Content;
using VelModule.Localization;

namespace VelModule.TWConsent;

/// <summary>What nobody may misunderstand, in ten languages. For all others English stands in, and where letters are missing.</summary>
internal static class Translations
{
    private static readonly Shipped<LocalizationString> Texts = new("TWConsentLocalization", Read, () => new());

    public static string Get(string key)
    {
        var text = Texts.Value.GetString(Language, key);
        return Label.CanWrite(text) ? text : Texts.Value.GetString(SystemLanguage.English, key);
    }

    // There is one way of writing Chinese here: to its readers it is nearer than English, whichever is theirs.
    internal static SystemLanguage Language =>
        LocalizationHelper.Manager.GetLanguage() is var language && language is SystemLanguage.ChineseSimplified or SystemLanguage.ChineseTraditional
            ? SystemLanguage.Chinese
            : language;

    private static LocalizationString Read(string text)
    {
        var texts = new LocalizationString();
        texts.LoadStringInfosFromJson(text);
        return texts;
    }
}
