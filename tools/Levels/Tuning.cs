using System.Globalization;
using System.Text.RegularExpressions;
using Dovudaz;

namespace Coppermere.Levels;

/// <summary>
/// Adjusts the number of moves and the scores for stars to the level's place on the road. If moves alone aren't enough, it changes the board
/// slightly. Lists the levels that still have problems.
/// </summary>
internal static class Tuning
{
    private const int DefaultGames = 80;
    private const int MaxTries = 4;
    private const int PlentyOfMoves = 60;

    public static int Run(string[] arguments)
    {
        if (arguments is not [var range, .. var options]) return Command.WrongArguments;
        var (games, tolerance) = (Options.Number(options, "--games", DefaultGames), Options.Number(options, "--spare", 3));
        var unfit = 0;
        foreach (var (text, isFixed) in LevelFile.ForEach(LevelFile.Numbered(range), level => Tune(level, games, tolerance)))
        {
            if (!isFixed) unfit++;
            Console.WriteLine(text);
        }

        Console.WriteLine($"{unfit} levels need another board");
        return unfit == 0 ? 0 : 1;
    }

    private static (string Text, bool IsFixed) Tune(int level, int games, int tolerance)
    {
        var place = Place.Of(level);
        var marks = StarScores.Of($"{level}");
        var before = Trial.Play($"{level}", place, games, moves: null);
        var faults = place.JudgeAll(before.NearlyBest, null, before.Careless, marks, tolerance).ToArray();
        if (faults is []) return ($"{level,-4} {before} unchanged", true);

        var path = LevelFile.PathOf($"{level}");
        var source = File.ReadAllText(path);
        var best = place.Fits(before.NearlyBest, before.Careless, tolerance)
            ? before
            : Search($"{level}", place, games, before.Moves < Place.FewestMoves ? null : before);
        var isTooEasy = best.NearlyBest.WonPercent > place.MaxWins;
        var trialFile = Path.GetTempFileName(); // other boards are played from here, so that an interrupted run leaves the level unchanged
        foreach (var other in isTooEasy ? Reshaping.Harder(source) : Reshaping.Easier(source))
        {
            if (Fits(best) && !best.EndsEarly) break;
            File.WriteAllText(trialFile, other);
            var trial = Search(trialFile, place, games, before: null);
            if (Fits(trial) == Fits(best) ? Distance(trial) < Distance(best) : Fits(trial)) (best, source) = (trial, other);
        }

        File.Delete(trialFile);
        marks = StarScores.Find(best.NearlyBest.Won);
        source = SetLine(source, "moves", $"{best.Moves}");
        if (marks is not []) source = SetLine(source, "stars", string.Join(' ', marks));
        LevelFile.Replace(path, source);

        faults = [.. place.JudgeAll(best.NearlyBest with { Level = $"{level}" }, null, best.Careless, marks, tolerance + 4)];
        return ($"{level,-4} {before} -> {best}{string.Concat(faults.Select(fault => $"\nLEFT {level}: {fault}"))}", faults is []);

        bool Fits(Trial trial) => place.Fits(trial.NearlyBest, trial.Careless, tolerance);

        double Distance(Trial trial) => place.Distance(trial.NearlyBest.WonPercent, trial.Careless?.WonPercent);
    }

    // Finds the best number of moves. One series of games with plenty of moves shows how many are enough, and a few more series confirm it.
    private static Trial Search(string level, Place place, int games, Trial? before)
    {
        var plenty = Trial.Play(level, place, games, PlentyOfMoves);
        var maxMoves = plenty.NearlyBest.Won is [] ? plenty.Moves : FindMaxMoves(plenty.NearlyBest);
        var moves = Enumerable.Range(Place.FewestMoves, Math.Max(1, maxMoves - Place.FewestMoves + 1))
            .MinBy(moves => place.Distance(plenty.NearlyBest.WonPercentWithin(moves), plenty.Careless?.WonPercentWithin(moves)));
        List<Trial> trials = before is null ? [] : [before];
        for (var i = 0; i < MaxTries && trials.TrueForAll(trial => trial.Moves != moves); i++)
        {
            var trial = Trial.Play(level, place, games, moves);
            trials.Add(trial);
            if (place.Fits(trial.NearlyBest, trial.Careless, tolerance: 0)) return trial;
            moves = Math.Max(Place.FewestMoves, moves + (place.IsTooHard(trial.NearlyBest, trial.Careless) ? 1 : -1));
        }

        return trials.MinBy(trial => place.Distance(trial.NearlyBest.WonPercent, trial.Careless?.WonPercent))!;
    }

    private static int FindMaxMoves(Series plenty)
    {
        int[] used = [.. plenty.Won.Select(game => game.MovesUsed).Order()];
        return used[used.Length / 2] * 2 - 1;
    }

    private static string SetLine(string source, string word, string value)
    {
        var line = new Regex($@"^{word}:.*$", RegexOptions.Multiline);
        return line.IsMatch(source)
            ? line.Replace(source, $"{word}: {value}", 1)
            : new Regex(@"^\r?\n", RegexOptions.Multiline).Replace(source, $"{word}: {value}\n\n", 1); // adds the line before the first empty line
    }

    /// <summary>Results of a level with a certain number of moves.</summary>
    private sealed record Trial(int Moves, Series NearlyBest, Series? Careless)
    {
        /// <summary>More than a third of the moves are left after a win, on average. Then an easier board with fewer moves is better.</summary>
        public bool EndsEarly => NearlyBest.MovesLeft > Moves * 0.36;

        /// <param name="level">See <see cref="LevelFile.Read"/>.</param>
        public static Trial Play(string level, Place place, int games, int? moves)
        {
            var nearlyBest = Series.Play(level, games, BasicSolver.NearlyBest, moves);
            var careless = place.Careless > 0 ? Series.Play(level, games, BasicSolver.Careless, moves) : null;
            return new(nearlyBest.Games[0].Moves, nearlyBest, careless);
        }

        public override string ToString() => string.Create(CultureInfo.InvariantCulture,
            $"{Moves} moves {NearlyBest.WonPercent:0}{(Careless is null ? "" : $"/{Careless.WonPercent:0}")} % ({NearlyBest.MovesLeft:0.0} left)");
    }
}
