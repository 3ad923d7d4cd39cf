using System.Globalization;

namespace VovUzorudid.Store;

/// <summary>Levels that an offer remembers.</summary>
/// <param name="key">The levels are stored under this, in one text.</param>
internal sealed class LevelList(string key)
{
    /// <summary>-1 as long as there is none.</summary>
    public int Last => int.TryParse(Levels[^1], CultureInfo.InvariantCulture, out var level) ? level : -1;

    private string Text => Preferences.Current.GetString(key, "-1");

    private string[] Levels => Text.Split(',');

    public bool Contains(int level) => Levels.Contains($"{level}");

    public void Add(int level) => Preferences.Current.SetString(key, $"{Text},{level}");
}
