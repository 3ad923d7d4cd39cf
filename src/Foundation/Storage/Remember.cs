namespace Coppermere.Storage;

/// <summary>Stores a value so that it is on the disk with the next frame.</summary>
public static class Remember
{
    /// <summary>Yes is 1, and no is 0.</summary>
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
