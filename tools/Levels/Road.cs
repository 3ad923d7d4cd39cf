using System.Globalization;
using System.Text.Json;
using Dovudaz;
using Dovudaz.BaseSerializer;

namespace Coppermere.Levels;

/// <summary>The whole road as one table: what each level is about, and whether it is as hard as its place in the episode asks.</summary>
internal static class Road
{
    private const int Episode = 20;
    private const int UsualSpare = 7;

    // Games of 100 that are to be won, by the place in the episode.
    private static readonly (int Least, int Most)[] Spans =
    [
        (95, 100), (85, 97), (85, 97), (85, 97), (65, 80), (90, 100), (90, 100), (75, 92), (75, 92), (50, 65),
        (92, 100), (80, 95), (80, 95), (80, 95), (60, 78), (85, 98), (85, 98), (65, 85), (65, 85), (38, 55),
    ];

    private static readonly (int Least, int Most) FirstEpisode = (70, 100);

    private static readonly EntityIndex[] Ordinary = [EntityIndex.NORMAL_PIECE, EntityIndex.CREATOR_PIECE, EntityIndex.DEFAULT_CREATOR];

    public static int Run(string[] arguments)
    {
        var (games, spare) = (Options.Number(arguments, "--games", Playing.UsualGames), Options.Number(arguments, "--spare", UsualSpare));
        var levels = arguments is [var range, ..] && !range.StartsWith('-')
            ? LevelFile.InRange(range)
            : Enumerable.Range(1, LevelFile.CountNumbered()).Select(number => number.ToString(CultureInfo.InvariantCulture));
        var difficulties = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(LevelFile.Sources, "LevelsDifficulty.json")))!;

        var left = 0;
        Console.WriteLine("level    won  wanted        left  stars  shuffles  stuck  difficulty  idea | goals | obstacles");
        foreach (var level in levels)
        {
            var row = Playing.Play(level, games);
            var (least, most) = SpanOf(int.Parse(level, CultureInfo.InvariantCulture));
            if (!IsKept() && games < Playing.UsualGames) row = Playing.Play(level, Playing.UsualGames); // few games may deceive
            var isKept = IsKept();
            if (!isKept) left++;
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{level,-6}{row.WonShare * 100,5:0} %  {least,3}-{most,-4}{(isKept ? "" : "LEFT"),-5}{row.MovesLeft,5:0.0}{row.Stars,7:0.0}{row.Shuffles,10:0.00}{row.Stuck,7}"
                + $"  {difficulties.GetValueOrDefault(level, ""),-10}  {Describe(level)}"));

            bool IsKept() => row.WonShare * 100 >= least - spare && row.WonShare * 100 <= most + spare && row.Stuck == 0;
        }

        Console.WriteLine($"{left} levels are not as hard as their place asks");
        return left == 0 ? 0 : 1;
    }

    private static (int Least, int Most) SpanOf(int level) => level <= Episode ? FirstEpisode : Spans[(level - 1) % Episode];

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
}
