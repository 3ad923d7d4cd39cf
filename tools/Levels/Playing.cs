using System.Diagnostics;
using System.Globalization;
using Dovudaz;
using VelModule.Probeboard;

namespace Coppermere.Levels;

/// <summary>Plays levels many times, on all cores, and tells how hard they are.</summary>
internal static class Playing
{
    public const int UsualGames = 100;

    private static readonly Dictionary<string, BasicSolver> Players = new()
    {
        ["best"] = BasicSolver.Thoughtful,
        ["nearly-best"] = BasicSolver.NearlyBest,
        ["careless"] = BasicSolver.Careless,
    };

    public static int Run(string[] arguments)
    {
        if (arguments is not [var range, .. var options]) return 2;
        var games = Options.Number(options, "--games", UsualGames);
        if (!Players.TryGetValue(Options.Text(options, "--player") ?? "best", out var player))
            throw new FormatException($"--player takes one of {string.Join(", ", Players.Keys)}.");
        foreach (var level in LevelFile.InRange(range)) LevelFile.Open(level, seed: 0).Dispose(); // says at once what can't be read
        var rows = new List<Row>();
        Console.WriteLine("level    won  moves left  stars  cascades  shuffles  stuck  seconds  good stars");
        foreach (var level in LevelFile.InRange(range))
        {
            var row = Play(level, games, player);
            rows.Add(row);
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"\r{row.Level,-6}{row.WonShare,5:P0}{row.MovesLeft,12:0.0}{row.Stars,7:0.0}{row.Cascades,10:0.0}"
                + $"{row.Shuffles,10:0.00}{row.Stuck,7}{row.Seconds,9:0.0}  {string.Join(' ', row.GoodStars)}"));
        }
        if (Options.Text(options, "--csv") is { } file) File.WriteAllLines(file, [Row.Heading, .. rows.Select(row => row.ToCsv())]);
        return 0;
    }

    /// <param name="player">The best, if none is named.</param>
    public static Row Play(string level, int games, BasicSolver? player = null)
    {
        var watch = Stopwatch.StartNew();
        var played = 0;
        var results = new (SolverResult Result, int Stars, int Score)[games];
        Parallel.For(0, games, seed =>
        {
            results[seed] = PlayOnce(level, seed, player ?? BasicSolver.Thoughtful);
            ShowProgress(level, Interlocked.Increment(ref played), games);
        });
        var won = results.Where(game => game.Result.IsCleared).ToList();
        return new(
            level, games, won.Count,
            won.Count == 0 ? 0 : won.Average(game => game.Result.InitialMoveCount - game.Result.UsedMoveCount),
            won.Count == 0 ? 0 : won.Average(game => game.Stars),
            results.Average(game => game.Result.CascadeCount),
            results.Average(game => game.Result.ShuffleCount),
            results.Count(game => game.Result.FailReason == FailReason.ShuffleFailed),
            watch.Elapsed.TotalSeconds,
            FindGoodStars([.. won.OrderBy(game => game.Score)]));
    }

    // Every win has a star, half of them a second one; a third has all, and so has nearly everybody with a third of the moves
    // left. The next star always takes a quarter more points.
    private static int[] FindGoodStars((SolverResult Result, int Stars, int Score)[] won)
    {
        if (won is []) return [];
        var quick = won.Where(game => game.Result.UsedMoveCount * 3 <= game.Result.InitialMoveCount * 2).ToArray();
        var third = Math.Min(won[won.Length * 2 / 3].Score, quick is [] ? int.MaxValue : quick[quick.Length / 10].Score);
        var second = Math.Min(won[won.Length / 2].Score, third * 4 / 5);
        return [.. new[] { Math.Min(won[0].Score, second) * 4 / 5, second, third }.Select(score => score / 100 * 100)];
    }

    private static (SolverResult Result, int Stars, int Score) PlayOnce(string level, int seed, BasicSolver player)
    {
        using var session = LevelFile.Open(level, seed);
        var result = SolvedGame.Play(session, player);
        return (result, SolvedGame.CountStars(session), session.Score);
    }

    private static void ShowProgress(string level, int played, int games)
    {
        const int width = 40;
        if (Console.IsErrorRedirected || played * width / games == (played - 1) * width / games) return;
        Console.Error.Write($"\r{level,-6}[{new string('#', played * width / games),-width}]");
    }

    public sealed record Row(string Level, int Games, int Won, double MovesLeft, double Stars, double Cascades, double Shuffles, int Stuck, double Seconds,
        int[] GoodStars)
    {
        public const string Heading = "level,games,won,moves left,stars,cascades,shuffles,stuck,seconds";

        public double WonShare => (double)Won / Games;

        public string ToCsv() => string.Create(CultureInfo.InvariantCulture,
            $"{Level},{Games},{Won},{MovesLeft:0.00},{Stars:0.00},{Cascades:0.00},{Shuffles:0.00},{Stuck},{Seconds:0.00}");
    }
}
