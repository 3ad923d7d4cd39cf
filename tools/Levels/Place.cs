namespace Coppermere.Levels;

/// <summary>Target difficulty of a level, by its place on the road: how many games of 100 the automatic players should win.</summary>
/// <param name="MinWins">Minimum for the nearly best automatic player, which plays like most people.</param>
/// <param name="Careless">Minimum for the careless automatic player.</param>
internal sealed record Place(int MinWins, int MaxWins, int Careless)
{
    public const int FewestMoves = 10;

    private const int LevelsPerLand = 20;
    private const int LevelsPerDecrease = 30; // levels until the nearly best player's target falls by one game; the careless player's target falls half as fast
    private const int Middle = 170; // level in which the minimums below apply unchanged; they are higher in earlier levels, and lower in later ones
    private const int Tolerance = 7; // games of 100 by which the nearly best player may miss the curve below
    private const int CheckedStarts = 8; // number of games in which no goal may make progress before the first move

    // Minimums: how many games of 100 the careless player must win, for each kind of level.
    private const int New = 45;
    private const int Known = 25;
    private const int Surprise = 20;
    private const int Hard = 10;

    // Games of 100 that the automatic players should win in each level of a land. Every group of five starts with something new, and then
    // gets harder. Levels 7 and 13 are unexpectedly hard; only 10 and 20 are shown as hard levels.
    private static readonly (int NearlyBest, int Careless)[] Curve =
    [
        (95, New), (92, Known), (88, Known), (84, Known), (80, Known),
        (92, New), (74, Surprise), (88, Known), (80, Known), (60, Hard),
        (94, New), (90, Known), (74, Surprise), (86, Known), (80, Known),
        (92, New), (86, Known), (80, Known), (74, Known), (58, Hard),
    ];

    public static Place Of(int level) => level switch
    {
        <= 7 => new(95, 100, Careless: 95),
        9 or 11 => new(80, 100, Careless: 50), // easier targets, because the automatic players don't use the boosters with which people win
        <= 12 => new(85, 100, Careless: 80),
        < LevelsPerLand => new(80, 100, Careless: 65),
        LevelsPerLand => new(70, 90, Careless: 0),
        48 or 93 or 99 or 162 => OnCurve(level, place: 6), // these levels introduce something new, like the sixth level of each land
        _ => OnCurve(level, (level - 1) % LevelsPerLand + 1),
    };

    private static Place OnCurve(int level, int place)
    {
        var (nearlyBest, careless) = Curve[place - 1];
        nearlyBest -= (level - LevelsPerLand) / LevelsPerDecrease;
        careless -= (level - Middle) / (2 * LevelsPerDecrease);
        return new(nearlyBest - Tolerance, Math.Min(nearlyBest + Tolerance, 100), careless);
    }

    /// <param name="best">Games of the best automatic player, or null if it hasn't played. The same applies to <paramref name="careless"/>.</param>
    /// <param name="tolerance">Games of 100 by which the results may miss the target by chance.</param>
    /// <returns>The problems with the level's difficulty.</returns>
    public IEnumerable<string> Judge(Series nearlyBest, Series? best = null, Series? careless = null, int tolerance = 0)
    {
        if (nearlyBest.WonPercent < MinWins - tolerance) yield return "too hard";
        if (nearlyBest.WonPercent > MaxWins + tolerance) yield return "too easy";
        if (careless?.WonPercent < Careless - tolerance) yield return "too hard for the careless player";
        if (nearlyBest.WonPercent < best?.WonPercent / 2 - tolerance) yield return "depends on luck, or on more foresight than people have";
        if (nearlyBest.Stuck * 100 > nearlyBest.Games.Count) yield return "may get stuck"; // one game in 100 can get stuck by bad luck
        if (WinsByItself(nearlyBest, tolerance)) yield return "wins by itself: half of the moves are left";
        if (HasTooFewMoves(nearlyBest)) yield return "has too few moves";
    }

    /// <summary>Returns the problems that <see cref="Judge"/> finds, and those that players would find unfair.</summary>
    public IEnumerable<string> JudgeAll(Series nearlyBest, Series? best, Series? careless, IReadOnlyList<int> marks, int tolerance) =>
    [
        .. Judge(nearlyBest, best, careless, tolerance),
        .. Enumerable.Range(0, CheckedStarts).Any(seed => Game.ProgressesBeforeFirstMove(nearlyBest.Level, seed))
            ? ["a goal makes progress before the first move"]
            : Array.Empty<string>(),
        .. StarScores.Judge(nearlyBest.Won, marks, tolerance),
    ];

    /// <summary>Returns whether the difficulty is right, as far as the number of moves can influence it.</summary>
    public bool Fits(Series nearlyBest, Series? careless, int tolerance) =>
        !IsTooHard(nearlyBest, careless, tolerance) && nearlyBest.WonPercent <= MaxWins + tolerance
        && !WinsByItself(nearlyBest, tolerance) && !HasTooFewMoves(nearlyBest);

    public bool IsTooHard(Series nearlyBest, Series? careless, int tolerance = 0) =>
        !WinsByItself(nearlyBest, tolerance) && (nearlyBest.WonPercent < MinWins - tolerance || careless?.WonPercent < Careless - tolerance);

    /// <summary>Returns how far a level is from its target difficulty, in games of 100. Missing wins of the careless player count twice.</summary>
    public double Distance(double nearlyBest, double? careless) =>
        Math.Abs(nearlyBest - (MinWins + MaxWins) / 2.0) + 2 * Math.Max(0, Careless - (careless ?? Careless));

    private static bool HasTooFewMoves(Series series) => series.Games[0].Moves < FewestMoves;

    // Whether more than half of the moves are left in most games. The first levels are excluded, because everybody has to win them.
    private bool WinsByItself(Series series, int tolerance) =>
        Careless < 95 && 100.0 * series.Won.Count(game => game.MovesLeft * 2 > game.Moves) / series.Games.Count > 50 + tolerance;
}
