namespace VelModule.Localization;

/// <summary>
/// Finds pictures, styles and fonts that depend on the language. The text for a key is the name to look for, in the player's
/// language or else in English. Without such a text, the key itself is the name. Returns null if nothing has this name.
/// </summary>
public static class LocalizedLooks
{
    extension(LocalizationHelper)
    {
        public static Picture? GetSprite(string key) => World.Current.Pictures.Find(NameOf(key));

        public static TextStyle? GetMaterial(string key) => World.Current.TextStyles.GetValueOrDefault(NameOf(key));

        /// <summary>Returns the name for <see cref="TextStyle.Font"/> without checking that the font exists. Null if the name is empty.</summary>
        public static string? GetFont(string key) => NameOf(key) is { Length: > 0 } name ? name : null;
    }

    private static string NameOf(string key)
    {
        if (!LocalizationHelper.TryGetString(key, out var name)) LocalizationHelper.Manager.TryGetString(SystemLanguage.English, key, out name);
        return name;
    }
}
