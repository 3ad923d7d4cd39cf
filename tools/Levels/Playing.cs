using System.Globalization;
using Dovudaz;

namespace Coppermere.Levels;

/// <summary>Plays levels many times and reports how hard they are.</summary>
internal static class Playing
{
    public const int DefaultGames = 100;

    private static readonly Dictionary<string, BasicSolver> Players = new()
    {
        ["best"] = BasicSolver.Thoughtful,
        ["nearly-best"] = BasicSolver.NearlyBest,
        ["careless"] = BasicSolver.Careless,
    };

    public static int Run(string[] arguments)
    {
        if (arguments is not [var range, .. var options]) return Command.WrongArguments;
        var games = Options.Number(options, "--games", DefaultGames);
        if (!Players.TryGetValue(Options.Text(options, "--player") ?? "best", out var player))
            throw new FormatException($"--player must be one of {string.Join(", ", Players.Keys)}.");
        foreach (var level in LevelFile.InRanges(range)) LevelFile.Open(level, seed: 0).Dispose(); // fails before the first game if a level can't be read
        List<string> table = ["level,games,won,moves left,stars,cascades,shuffles,stuck,seconds"];
        Console.WriteLine("level    won  moves left  stars  cascades  shuffles  stuck  seconds  good stars");
        foreach (var level in LevelFile.InRanges(range))
        {
            var series = Series.Play(level, games, player, played: count => ShowProgress(level, count, games));
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"\r{level,-5} {series.WonPercent,3:0} %{series.MovesLeft,12:0.0}{series.Stars,7:0.0}{series.Cascades,10:0.0}"
                + $"{series.Shuffles,10:0.00}{series.Stuck,7}{series.Seconds,9:0.0}  {string.Join(' ', StarScores.Find(series.Won))}"));
            table.Add(string.Create(CultureInfo.InvariantCulture,
                $"{level},{games},{series.Won.Count},{series.MovesLeft:0.00},{series.Stars:0.00},"
                + $"{series.Cascades:0.00},{series.Shuffles:0.00},{series.Stuck},{series.Seconds:0.00}"));
        }

        if (Options.Text(options, "--csv") is { } file) File.WriteAllLines(file, table);
        return 0;
    }

    private static void ShowProgress(string level, int played, int games)
    {
        const int width = 40;
        if (Console.IsErrorRedirected || played * width / games == (played - 1) * width / games) return;
        Console.Error.Write($"\r{level,-5} [{new string('#', played * width / games),-width}]");
    }
}
