namespace VelModule.Localization;

/// <summary>Looks by keys: the player's language names them among its texts. Null where it names none that is there.</summary>
public static class LocalizedLooks
{
    extension(LocalizationHelper)
    {
        public static Picture? GetSprite(string key) => NameOf(key) is { } name ? World.Current.Pictures.Find(name) : null;

        public static TextStyle? GetMaterial(string key) => NameOf(key) is { } name ? World.Current.TextStyles.GetValueOrDefault(name) : null;

        /// <inheritdoc cref="TextStyle"/>
        public static string? GetFont(string key) => NameOf(key);
    }

    private static string? NameOf(string key) => LocalizationHelper.TryGetString(key, out var name) && !string.IsNullOrWhiteSpace(name) ? name : null;
}
