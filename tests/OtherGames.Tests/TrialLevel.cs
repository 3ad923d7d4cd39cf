using Custom.Trials;

namespace Custom.Tests;

/// <summary>Starts a level with the rules that its text names.</summary>
internal static class TrialLevel
{
    public static Level Of(string text, int seed = 1)
    {
        var game = TrialGames.GameOf(text);
        var level = Level.Of(text, seed, game);
        TrialGames.AddHandlers(level.View, game);
        return level;
    }
}
