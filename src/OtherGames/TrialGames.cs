using System.Text.RegularExpressions;

namespace Custom.Trials;

/// <summary>
/// Experimental games with other rules, which players can't reach. Levels for these games contain a line "game: …" with the name.
/// Designers play them from the level editor.
/// </summary>
public static partial class TrialGames
{
    private static readonly Dictionary<string, CustomGameInitializer> Games =
        new CustomGameInitializer[] { new BossGame(), new TapGame(), new DynamicGame() }.ToDictionary(game => game.Name!);

    /// <summary>Returns the game that a level's text names, or the normal game if it doesn't name any.</summary>
    /// <exception cref="FormatException">There is no game with this name.</exception>
    public static CustomGameInitializer GameOf(string levelText) =>
        Header().Match(levelText) is not { Success: true } line ? new()
        : Games.TryGetValue(line.Groups[1].Value, out var game) ? game.CreateNew()
        : throw new FormatException($"There is no game '{line.Groups[1].Value}'. Use one of: {string.Join(", ", Games.Keys)}.");

    /// <summary>Adds the effects of a game with other rules to its view.</summary>
    public static void AddHandlers(PlayGameView view, IGameInitializer game)
    {
        if (game is TapGame) view.Thing.Add(new GroupBackgrounds(view));
        if (game is DynamicGame) view.Thing.Add(new DynamicShow(view));
    }

    [GeneratedRegex(@"^game:\s*(\w+)", RegexOptions.Multiline)]
    private static partial Regex Header();
}
