using System.Text.RegularExpressions;

namespace Custom.Trials;

/// <summary>
/// Games with other rules that the engine can play too. Players don't reach them; levels that try them out name theirs in a
/// line "game: …".
/// </summary>
public static partial class TrialGames
{
    private static readonly Dictionary<string, Func<CustomGameInitializer>> Games = new()
    {
        ["bosses"] = () => new BossGame(),
        ["tapping"] = () => new TapGame(),
        ["dynamic"] = () => new DynamicGame(),
    };

    /// <summary>The game that a level's text is written for: this one, if it names none.</summary>
    /// <exception cref="FormatException">There is none of that name.</exception>
    public static CustomGameInitializer GameOf(string levelText) =>
        Header().Match(levelText) is not { Success: true } line ? new()
        : Games.TryGetValue(line.Groups[1].Value, out var make) ? make()
        : throw new FormatException($"'{line.Groups[1].Value}' is none of {string.Join(", ", Games.Keys)}.");

    [GeneratedRegex(@"^game:\s*(\w+)", RegexOptions.Multiline)]
    private static partial Regex Header();
}
