using Coppermere.Loop;

namespace Coppermere.Localization;

/// <summary>Text in all languages of the old tables. Converts to a string in the player's language.</summary>
public sealed class LocaleString
{
    private readonly Dictionary<LocaleType, string> _texts = [];

    public static implicit operator string(LocaleString text) => text.ToString();

    public void Set(LocaleType locale, string value) => _texts[locale] = value;

    public void SetAll(string value)
    {
        foreach (var locale in Enum.GetValues<LocaleType>()) Set(locale, value);
    }

    public override string ToString() => _texts.GetValueOrDefault(GameLoop.Current.GetSingleton<Locale>().Current, "");
}
