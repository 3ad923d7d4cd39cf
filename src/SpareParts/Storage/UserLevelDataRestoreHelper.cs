using System.Text.Json;
using Coppermere.Content;

namespace Coppermere.Player;

/// <summary>Stars of a level, for a player whose progress is restored.</summary>
public sealed record SimpleLevelData(int Index, int Star);

/// <summary>
/// Restores lost progress from a list of levels and their stars that ships with the game. Players who had come further lose the levels
/// after the last one in the list.
/// </summary>
public static class UserLevelDataRestoreHelper
{
    /// <param name="name">Name of the list. If there is none, nothing changes.</param>
    /// <exception cref="JsonException">The list is damaged.</exception>
    public static void CheckRestoreUserLevelData(string name)
    {
        if (Resources.Current.Text(name) is not { } text) return;
        Debugger.Info($"Restore Level Data!!!: {name}");
        var levels = JsonSerializer.Deserialize<SimpleLevelData[]>(text, JsonSerializerOptions.Web) ?? [];
        foreach (var level in levels) StarCount.Set(level.Index, level.Star);
        PlayerInfo.HighestClearedLevelIndex = levels.Select(level => level.Index).DefaultIfEmpty().Max();
    }
}
