using Dovudaz;

namespace Coppermere.Levels;

/// <summary>
/// Calculates the scores for one, two and three stars from the wins of the automatic player. Each star needs at least a quarter more points than
/// the one before. Every win gets one star, at least half of the wins get two stars, and at least a third get three. Nearly all wins with a third
/// of the moves left get three, too.
/// </summary>
internal static class StarScores
{
    private const int Step = 100; // the calculated scores are multiples of this
    private const int MinQuickWins = 5; // with fewer quick wins (a third of the moves left), their scores aren't checked
    private const double MaxUnfairLead = 0.15; // stars that slow wins may get more than quick wins, on average

    /// <param name="level">See <see cref="LevelFile.Read"/>.</param>
    public static IReadOnlyList<int> Of(string level)
    {
        using var session = LevelFile.Open(level, seed: 0);
        return session.GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE)?.Parameter.Scores ?? [];
    }

    public static int[] Find(IReadOnlyList<Game> won)
    {
        if (won is []) return [];
        int[] scores = [.. won.Select(game => game.Score).Order()];
        int[] quick = [.. won.Where(IsQuick).Select(game => game.Score).Order()];
        var third = Math.Min(scores[scores.Length * 2 / 3], quick is [] ? int.MaxValue : quick[quick.Length / 20]);
        var marks = CreateMarks(third, scores);
        while (third > scores[0] && Lead(won, marks) < 0) marks = CreateMarks(third -= Step, scores);
        return marks;
    }

    /// <param name="tolerance">Games of 100 by which the results may miss a rule by chance.</param>
    /// <returns>The problems that players would find unfair.</returns>
    public static IEnumerable<string> Judge(IReadOnlyList<Game> won, IReadOnlyList<int> marks, int tolerance)
    {
        if (marks.Count < 3) yield break;
        if (marks.Zip(marks.Skip(1)).Any(pair => pair.First * 5 > pair.Second * 4)) yield return "scores for stars are too close";
        if (Share(won, marks[1]) < 50 - tolerance) yield return "second star needs too many points";
        if (won.Where(IsQuick).ToArray() is { Length: >= MinQuickWins } quick && Share(quick, marks[2]) < 85 - tolerance)
            yield return "third star needs too many points for quick wins";
        if (Lead(won, marks) < -MaxUnfairLead - tolerance / 100.0) yield return "slow wins get more stars than quick wins";
    }

    private static int[] CreateMarks(int third, int[] scores)
    {
        third = Round(third);
        var second = Round(Math.Min(scores[scores.Length / 2], third * 4 / 5));
        return [Round(Math.Min(scores[0], second) * 4 / 5), second, third];
    }

    private static int Round(int score) => score / Step * Step;

    private static bool IsQuick(Game game) => game.MovesLeft * 3 >= game.Moves;

    private static double Share(IReadOnlyList<Game> won, int mark) => won is [] ? 100 : 100.0 * won.Count(game => game.Score >= mark) / won.Count;

    // Returns how many more stars the quicker half of the wins gets than the slower half, on average.
    private static double Lead(IReadOnlyList<Game> won, IReadOnlyList<int> marks)
    {
        if (won.Count < 2) return 0;
        var stars = won.OrderBy(game => game.MovesLeft).Select(game => marks.Count(mark => game.Score >= mark)).ToArray();
        return stars[(stars.Length / 2)..].Average() - stars[..(stars.Length / 2)].Average();
    }
}
