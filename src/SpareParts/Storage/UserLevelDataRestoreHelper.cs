using System.Text.Json;
using Coppermere.Content;

namespace Coppermere.Player;

/// <summary>The stars of a level, as they are handed to a player who has lost them.</summary>
public sealed record SimpleLevelData(int Index, int Star);

/// <summary>Puts a player where he was whose levels are lost, from a list that ships with the game.</summary>
public static class UserLevelDataRestoreHelper
{
    /// <param name="name">Of the list. Where there is none, nothing changes.</param>
    /// <exception cref="JsonException">It is damaged.</exception>
    public static void CheckRestoreUserLevelData(string name)
    {
        if (Resources.Current.Text(name) is not { } text) return;
        Debugger.Info($"Restore Level Data!!!: {name}");
        var levels = JsonSerializer.Deserialize<SimpleLevelData[]>(text, JsonSerializerOptions.Web) ?? [];
        foreach (var level in levels) StarCount.Set(level.Index, level.Star);
        PlayerInfo.HighestClearedLevelIndex = levels.Select(level => level.Index).DefaultIfEmpty().Max();
    }
}
