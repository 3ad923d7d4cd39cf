using System.Text.RegularExpressions;

namespace Custom.Trials;

/// <summary>
/// Experimental games with other rules, which players can't reach. A level for one of them names it in a line "game: …".
/// Designers play these levels from the level editor.
/// </summary>
public static partial class TrialGames
{
    private static readonly Dictionary<string, CustomGameInitializer> Games =
        new CustomGameInitializer[] { new BossGame(), new TapGame(), new DynamicGame() }.ToDictionary(game => game.Name!);

    /// <summary>Returns the game that a level's text asks for, or the normal game if it names none.</summary>
    /// <exception cref="FormatException">There is no game of this name.</exception>
    public static CustomGameInitializer GameOf(string levelText) =>
        Header().Match(levelText) is not { Success: true } line ? new()
        : Games.TryGetValue(line.Groups[1].Value, out var game) ? game.CreateNew()
        : throw new FormatException($"'{line.Groups[1].Value}' is none of {string.Join(", ", Games.Keys)}.");

    /// <summary>Adds the effects that only this game shows to a view.</summary>
    public static void AddHandlers(PlayGameView view, IGameInitializer game)
    {
        if (game is TapGame) view.Thing.Add(new TapGrounds(view));
        if (game is DynamicGame) view.Thing.Add(new DynamicShow(view));
    }

    [GeneratedRegex(@"^game:\s*(\w+)", RegexOptions.Multiline)]
    private static partial Regex Header();
}
