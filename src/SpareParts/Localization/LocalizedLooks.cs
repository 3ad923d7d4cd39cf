namespace VelModule.Localization;

/// <summary>
/// Looks by keys: the texts of the player's language name them, or else those in English. A key that isn't among the texts is a name
/// itself. Null where there is nothing of that name.
/// </summary>
public static class LocalizedLooks
{
    extension(LocalizationHelper)
    {
        public static Picture? GetSprite(string key) => World.Current.Pictures.Find(NameOf(key));

        public static TextStyle? GetMaterial(string key) => World.Current.TextStyles.GetValueOrDefault(NameOf(key));

        /// <inheritdoc cref="TextStyle"/>
        public static string? GetFont(string key) => NameOf(key) is { Length: > 0 } name ? name : null;
    }

    private static string NameOf(string key)
    {
        if (!LocalizationHelper.TryGetString(key, out var name)) LocalizationHelper.Manager.TryGetString(SystemLanguage.English, key, out name);
        return name;
    }
}
