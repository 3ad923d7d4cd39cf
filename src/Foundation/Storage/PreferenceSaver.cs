namespace Coppermere.Storage;

/// <summary>Sets a preference and requests a save.</summary>
public static class PreferenceSaver
{
    public static void Set(string key, bool value) => Set(key, value ? 1 : 0);

    public static void Set(string key, int value)
    {
        Preferences.Current.SetInt(key, value);
        Preferences.Current.Save();
    }

    public static void Set(string key, float value)
    {
        Preferences.Current.SetFloat(key, value);
        Preferences.Current.Save();
    }

    public static void Set(string key, string value)
    {
        Preferences.Current.SetString(key, value);
        Preferences.Current.Save();
    }
}
