using System.Globalization;
using System.Text.Json;
using Dovudaz;

namespace Coppermere.Levels;

/// <summary>Prints the whole road as a table: the idea of each level, whether its difficulty fits its place on the road, and whether it is fair.</summary>
internal static class Road
{
    private const int DefaultTolerance = 7;

    private static readonly EntityIndex[] Ordinary = [EntityIndex.NORMAL_PIECE, EntityIndex.CREATOR_PIECE, EntityIndex.DEFAULT_CREATOR];

    public static int Run(string[] arguments)
    {
        var (games, tolerance) = (Options.Number(arguments, "--games", Playing.DefaultGames), Options.Number(arguments, "--spare", DefaultTolerance));
        var othersEvery = Options.Number(arguments, "--others-every", 1);
        var levels = arguments is [var range, ..] && !range.StartsWith('-')
            ? LevelFile.Numbered(range)
            : Enumerable.Range(1, LevelFile.CountNumbered());
        var difficulties = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(LevelFile.Sources, "LevelsDifficulty.json")))!;

        var unfit = 0;
        Console.WriteLine("level   won by best/nearly best/careless  wanted     left  stars  shuffles  difficulty  idea | goals | obstacles");
        foreach (var (level, place, nearlyBest, best, careless, faults) in LevelFile.ForEach(levels, Play))
        {
            if (faults is not []) unfit++;
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{level,-6}{best?.WonPercent,17:0}/{nearlyBest.WonPercent,3:0}/{careless?.WonPercent,3:0}{place.MinWins,15}-{place.MaxWins,-4}"
                + $"{nearlyBest.MovesLeft,8:0.0}{nearlyBest.Stars,7:0.0}{nearlyBest.Shuffles,10:0.00}"
                + $"  {difficulties.GetValueOrDefault($"{level}", ""),-10}  {Describe($"{level}")}"));
            foreach (var fault in faults) Console.WriteLine($"LEFT {level}: {fault}");
        }

        Console.WriteLine($"{unfit} levels don't fit their place");
        return unfit == 0 ? 0 : 1;

        LevelReport Play(int level) => LevelReport.Play(level, games, tolerance, withOthers: (level - 1) % othersEvery == 0);
    }

    private static string Describe(string level)
    {
        var lines = File.ReadLines(LevelFile.PathOf(level)).ToList();
        var idea = lines.Find(line => line.StartsWith('#'))?.TrimStart('#', ' ');
        var goals = lines.Where(line => line.StartsWith("goal:", StringComparison.Ordinal)).Select(line => line["goal:".Length..].Trim());
        var (data, game) = LevelFile.Read(level);
        var board = new EditGameController(game);
        LevelFile.Load(level, data, board);
        var obstacles = new SortedSet<EntityIndex>();
        foreach (var tile in board.Tiles)
            foreach (var entity in tile.Entities) obstacles.Add(entity.Index);
        obstacles.ExceptWith(Ordinary);
        return $"{idea} | {string.Join(", ", goals)} | {string.Join(", ", obstacles)}";
    }

    /// <summary>Results of the three automatic players in a level, and the problems that they show.</summary>
    private sealed record LevelReport(int Level, Place Place, Series NearlyBest, Series? Best, Series? Careless, IReadOnlyList<string> Faults)
    {
        public static LevelReport Play(int level, int games, int tolerance, bool withOthers)
        {
            var report = PlayOnce(level, games, tolerance, withOthers);
            return report.Faults is [] || games >= Playing.DefaultGames
                ? report
                : PlayOnce(level, Playing.DefaultGames, tolerance / 2, withOthers); // more games confirm the problems: the result of few games can be chance
        }

        private static LevelReport PlayOnce(int level, int games, int tolerance, bool withOthers)
        {
            var place = Place.Of(level);
            var nearlyBest = Series.Play($"{level}", games, BasicSolver.NearlyBest);
            var best = withOthers ? Series.Play($"{level}", games, BasicSolver.Thoughtful) : null;
            var careless = withOthers && place.Careless > 0 ? Series.Play($"{level}", games, BasicSolver.Careless) : null;
            return new(level, place, nearlyBest, best, careless, [.. place.JudgeAll(nearlyBest, best, careless, StarScores.Of($"{level}"), tolerance)]);
        }
    }
}
