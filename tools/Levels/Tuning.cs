using System.Globalization;
using System.Text.RegularExpressions;
using Dovudaz;

namespace Coppermere.Levels;

/// <summary>
/// Gives levels the moves, and then the marks of stars, that their place on the road asks for. Where moves alone don't do it, their
/// board changes a little. What it can't mend, it names.
/// </summary>
internal static class Tuning
{
    private const int UsualGames = 80;
    private const int MostTries = 4;
    private const int PlentyOfMoves = 60;

    public static int Run(string[] arguments)
    {
        if (arguments is not [var range, .. var options]) return 2;
        var (games, spare) = (Options.Number(options, "--games", UsualGames), Options.Number(options, "--spare", 3));
        var left = 0;
        foreach (var (text, isMended) in LevelFile.ForEach(LevelFile.Numbered(range), level => Tune(level, games, spare)))
        {
            if (!isMended) left++;
            Console.WriteLine(text);
        }

        Console.WriteLine($"{left} levels need more than other moves");
        return left == 0 ? 0 : 1;
    }

    private static (string Text, bool IsMended) Tune(int level, int games, int spare)
    {
        var place = Place.Of(level);
        var marks = StarMarks.Of($"{level}");
        var before = Trial.Play(level, place, games, moves: null);
        var faults = place.JudgeAll(before.NearlyBest, null, before.Careless, marks, spare).ToArray();
        if (faults is []) return ($"{level,-4} {before} as it was", true);

        var path = LevelFile.PathOf($"{level}");
        var source = File.ReadAllText(path);
        var chosen = place.Fits(before.NearlyBest, before.Careless, spare)
            ? before
            : Search(level, place, games, before.Moves < Place.FewestMoves ? null : before);
        var isTooEasy = chosen.NearlyBest.WonShare > place.Most;
        foreach (var other in isTooEasy ? Reshaping.Harder(source) : Reshaping.Easier(source))
        {
            if (Fits(chosen) && !chosen.EndsEarly) break;
            File.WriteAllText(path, other);
            var trial = Search(level, place, games, before: null);
            if (Fits(trial) == Fits(chosen) ? Distance(trial) < Distance(chosen) : Fits(trial)) (chosen, source) = (trial, other);
        }

        marks = StarMarks.Find(chosen.NearlyBest.Won);
        source = SetWord(source, "moves", $"{chosen.Moves}");
        if (marks is not []) source = SetWord(source, "stars", string.Join(' ', marks));
        File.WriteAllText(path, source);

        faults = [.. place.JudgeAll(chosen.NearlyBest, null, chosen.Careless, marks, spare + 4)];
        return ($"{level,-4} {before} -> {chosen}{string.Concat(faults.Select(fault => $"\nLEFT {level}: {fault}"))}", faults is []);

        bool Fits(Trial trial) => place.Fits(trial.NearlyBest, trial.Careless, spare);

        double Distance(Trial trial) => place.Distance(trial.NearlyBest.WonShare, trial.Careless?.WonShare);
    }

    // One series with moves in plenty tells how many are enough. Then a few more make sure.
    private static Trial Search(int level, Place place, int games, Trial? before)
    {
        var plenty = Trial.Play(level, place, games, PlentyOfMoves);
        var most = plenty.NearlyBest.Won is [] ? plenty.Moves : MostWithoutPlayingItself(plenty.NearlyBest);
        var moves = Enumerable.Range(Place.FewestMoves, Math.Max(1, most - Place.FewestMoves + 1))
            .MinBy(moves => place.Distance(plenty.NearlyBest.WonWithin(moves), plenty.Careless?.WonWithin(moves)));
        List<Trial> trials = before is null ? [] : [before];
        for (var i = 0; i < MostTries && trials.TrueForAll(trial => trial.Moves != moves); i++)
        {
            var trial = Trial.Play(level, place, games, moves);
            trials.Add(trial);
            if (place.Fits(trial.NearlyBest, trial.Careless, spare: 0)) return trial;
            moves = Math.Max(Place.FewestMoves, moves + (place.IsTooHard(trial.NearlyBest, trial.Careless) ? 1 : -1));
        }

        return trials.MinBy(trial => place.Distance(trial.NearlyBest.WonShare, trial.Careless?.WonShare))!;
    }

    private static int MostWithoutPlayingItself(Series plenty)
    {
        int[] used = [.. plenty.Won.Select(game => game.MovesUsed).Order()];
        return used[used.Length / 2] * 2 - 1;
    }

    private static string SetWord(string source, string word, string value)
    {
        var line = new Regex($@"^{word}:.*$", RegexOptions.Multiline);
        return line.IsMatch(source)
            ? line.Replace(source, $"{word}: {value}", 1)
            : new Regex(@"^\r?\n", RegexOptions.Multiline).Replace(source, $"{word}: {value}\n\n", 1); // the words end with the first empty line
    }

    /// <summary>How a level goes with so many moves.</summary>
    private sealed record Trial(int Moves, Series NearlyBest, Series? Careless)
    {
        /// <summary>So many moves are left that only the unlucky needed them: another color helps these more.</summary>
        public bool EndsEarly => NearlyBest.MovesLeft > Moves * 0.36;

        public static Trial Play(int level, Place place, int games, int? moves)
        {
            var nearlyBest = Series.Play($"{level}", games, BasicSolver.NearlyBest, moves);
            var careless = place.Careless > 0 ? Series.Play($"{level}", games, BasicSolver.Careless, moves) : null;
            return new(nearlyBest.Games[0].Moves, nearlyBest, careless);
        }

        public override string ToString() => string.Create(CultureInfo.InvariantCulture,
            $"{Moves} moves {NearlyBest.WonShare:0}{(Careless is null ? "" : $"/{Careless.WonShare:0}")} % ({NearlyBest.MovesLeft:0.0} left)");
    }
}
