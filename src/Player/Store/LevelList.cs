namespace VovUzorudid.Store;

/// <summary>Levels that an offer remembers.</summary>
/// <param name="key">Under which they are stored, in one text.</param>
internal sealed class LevelList(string key)
{
    private string Text => Preferences.Current.GetString(key, "-1");

    public bool Contains(int level) => Text.Split(',').Contains($"{level}");

    public void Add(int level) => Preferences.Current.SetString(key, $"{Text},{level}");
}
