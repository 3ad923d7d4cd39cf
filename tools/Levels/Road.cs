using System.Globalization;
using System.Text.Json;
using Dovudaz;
using Dovudaz.BaseSerializer;

namespace Coppermere.Levels;

/// <summary>The whole road as one table: what each level is about, whether it is as hard as its place in the episode asks, and whether it is fair.</summary>
internal static class Road
{
    private const int UsualSpare = 7;

    private static readonly EntityIndex[] Ordinary = [EntityIndex.NORMAL_PIECE, EntityIndex.CREATOR_PIECE, EntityIndex.DEFAULT_CREATOR];

    public static int Run(string[] arguments)
    {
        var (games, spare) = (Options.Number(arguments, "--games", Playing.UsualGames), Options.Number(arguments, "--spare", UsualSpare));
        var every = Options.Number(arguments, "--others-every", 1);
        var levels = arguments is [var range, ..] && !range.StartsWith('-')
            ? LevelFile.Numbered(range)
            : Enumerable.Range(1, LevelFile.CountNumbered());
        var difficulties = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(LevelFile.Sources, "LevelsDifficulty.json")))!;

        var left = 0;
        Console.WriteLine("level   won by best/nearly best/careless  wanted     left  stars  shuffles  difficulty  idea | goals | obstacles");
        foreach (var (level, place, nearlyBest, best, careless, faults) in LevelFile.ForEach(levels, Play))
        {
            if (faults is not []) left++;
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{level,-6}{best?.WonShare,17:0}/{nearlyBest.WonShare,3:0}/{careless?.WonShare,3:0}{place.Least,15}-{place.Most,-4}"
                + $"{nearlyBest.MovesLeft,8:0.0}{nearlyBest.Stars,7:0.0}{nearlyBest.Shuffles,10:0.00}"
                + $"  {difficulties.GetValueOrDefault($"{level}", ""),-10}  {Describe($"{level}")}"));
            foreach (var fault in faults) Console.WriteLine($"LEFT {level}: {fault}");
        }

        Console.WriteLine($"{left} levels are not as their place asks");
        return left == 0 ? 0 : 1;

        Fare Play(int level) => Fare.Play(level, games, spare, withOthers: (level - 1) % every == 0);
    }

    private static string Describe(string level)
    {
        var lines = File.ReadLines(LevelFile.PathOf(level)).ToList();
        var idea = lines.Find(line => line.StartsWith('#'))?.TrimStart('#', ' ');
        var goals = lines.Where(line => line.StartsWith("goal:", StringComparison.Ordinal)).Select(line => line["goal:".Length..].Trim());
        var (data, game) = LevelFile.Read(level);
        var board = new EditGameController(game);
        LevelConverter.Load(data, board);
        var obstacles = new SortedSet<EntityIndex>();
        foreach (var tile in board.Tiles)
            foreach (var entity in tile.Entities) obstacles.Add(entity.Index);
        obstacles.ExceptWith(Ordinary);
        return $"{idea} | {string.Join(", ", goals)} | {string.Join(", ", obstacles)}";
    }

    /// <summary>How the three players fare in a level, and what is wrong with it.</summary>
    private sealed record Fare(int Level, Place Place, Series NearlyBest, Series? Best, Series? Careless, IReadOnlyList<string> Faults)
    {
        public static Fare Play(int level, int games, int spare, bool withOthers)
        {
            var fare = PlayOnce(level, games, spare, withOthers);
            return fare.Faults is [] || games >= Playing.UsualGames
                ? fare
                : PlayOnce(level, Playing.UsualGames, spare / 2, withOthers); // few games may deceive
        }

        private static Fare PlayOnce(int level, int games, int spare, bool withOthers)
        {
            var place = Place.Of(level);
            var nearlyBest = Series.Play($"{level}", games, BasicSolver.NearlyBest);
            var best = withOthers ? Series.Play($"{level}", games, BasicSolver.Thoughtful) : null;
            var careless = withOthers && place.Careless > 0 ? Series.Play($"{level}", games, BasicSolver.Careless) : null;
            return new(level, place, nearlyBest, best, careless, [.. place.JudgeAll(nearlyBest, best, careless, StarMarks.Of($"{level}"), spare)]);
        }
    }
}
