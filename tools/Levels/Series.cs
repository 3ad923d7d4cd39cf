using System.Diagnostics;
using Dovudaz;

namespace Coppermere.Levels;

/// <summary>Results of many games that one automatic player has played in the same level.</summary>
internal sealed record Series(string Level, IReadOnlyList<Game> Games, double Seconds)
{
    public IReadOnlyList<Game> Won { get; } = [.. Games.Where(game => game.IsWon)];

    /// <summary>Percentage of the games that were won.</summary>
    public double WonPercent => 100.0 * Won.Count / Games.Count;

    public double MovesLeft => Won.Count == 0 ? 0 : Won.Average(game => game.MovesLeft);

    public double Stars => Won.Count == 0 ? 0 : Won.Average(game => game.Stars);

    public double Cascades => Games.Average(game => game.Cascades);

    public double Shuffles => Games.Average(game => game.Shuffles);

    public int Stuck => Games.Count(game => game.IsStuck);

    /// <summary>Returns the percentage of the games that were won within this many moves.</summary>
    public double WonPercentWithin(int moves) => 100.0 * Won.Count(game => game.MovesUsed <= moves) / Games.Count;

    /// <summary>Plays the games in parallel on all processor cores.</summary>
    /// <param name="level">See <see cref="LevelFile.Read"/>.</param>
    /// <param name="moves">See <see cref="Game.Play"/>.</param>
    /// <param name="played">Called after each game with the number of games played so far.</param>
    public static Series Play(string level, int games, BasicSolver player, int? moves = null, Action<int>? played = null)
    {
        var watch = Stopwatch.StartNew();
        var results = new Game[games];
        var count = 0;
        Parallel.For(0, games, seed =>
        {
            results[seed] = Game.Play(level, seed, player, moves);
            played?.Invoke(Interlocked.Increment(ref count));
        });
        return new(level, results, watch.Elapsed.TotalSeconds);
    }
}
