using System.Text.RegularExpressions;

namespace Custom.Trials;

/// <summary>
/// Games with other rules that the engine can play too. Players don't reach them; levels that try them out name theirs in a
/// line "game: …". Designers play them from the level editor.
/// </summary>
public static partial class TrialGames
{
    private static readonly Dictionary<string, CustomGameInitializer> Games =
        new CustomGameInitializer[] { new BossGame(), new TapGame(), new DynamicGame() }.ToDictionary(game => game.Name!);

    /// <summary>The game that a level's text is written for: this one, if it names none.</summary>
    /// <exception cref="FormatException">There is none of that name.</exception>
    public static CustomGameInitializer GameOf(string levelText) =>
        Header().Match(levelText) is not { Success: true } line ? new()
        : Games.TryGetValue(line.Groups[1].Value, out var game) ? game.Another()
        : throw new FormatException($"'{line.Groups[1].Value}' is none of {string.Join(", ", Games.Keys)}.");

    /// <summary>Puts beside a view what only such a game shows.</summary>
    public static void Dress(PlayGameView view, IGameInitializer game)
    {
        if (game is TapGame) view.Thing.Add(new TapGrounds(view));
        if (game is DynamicGame) view.Thing.Add(new DynamicShow(view));
    }

    [GeneratedRegex(@"^game:\s*(\w+)", RegexOptions.Multiline)]
    private static partial Regex Header();
}
