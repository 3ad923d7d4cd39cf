using System.Globalization;

namespace VovUzorudid.Store;

/// <summary>A stored list of levels in which an offer was made.</summary>
internal sealed class OfferedLevels(string key)
{
    /// <summary>The last level in which the offer was made. -1 if there was none.</summary>
    public int Last => int.TryParse(Levels[^1], CultureInfo.InvariantCulture, out var level) ? level : -1;

    private string Text => Preferences.Current.GetString(key, "-1");

    private string[] Levels => Text.Split(',');

    public bool Contains(int level) => Levels.Contains($"{level}");

    public void Add(int level) => Preferences.Current.SetString(key, $"{Text},{level}");
}
