using System.Globalization;

namespace VelModule.Localization;

/// <summary>Languages of players. Their numbers are stored, so the order must not change.</summary>
public enum SystemLanguage
{
    Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch,
    English, Estonian, Faroese, Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic,
    Indonesian, Italian, Japanese, Korean, Latvian, Lithuanian, Norwegian, Polish, Portuguese, Romanian,
    Russian, SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish, Ukrainian, Vietnamese,
    ChineseSimplified, ChineseTraditional, Hindi, Unknown,
}

public static class SystemLanguages
{
    /// <summary>Language of the device.</summary>
    public static SystemLanguage Current
    {
        get
        {
            var culture = CultureInfo.CurrentUICulture;
            if (!culture.IsNeutralCulture) culture = culture.Parent;
            var name = string.Concat(culture.EnglishName.Where(char.IsAsciiLetter)); // "Chinese (Simplified)" becomes "ChineseSimplified"
            if (Read(name) is not SystemLanguage.Unknown and var language) return language;
            return Read(culture.EnglishName.Split(' ')[0]); // "Norwegian Bokmål" becomes "Norwegian"
        }
    }

    /// <summary>Returns Unknown if there is no language with this name.</summary>
    public static SystemLanguage Read(string name) =>
        Enum.GetNames<SystemLanguage>().Contains(name) ? Enum.Parse<SystemLanguage>(name) : SystemLanguage.Unknown;
}
