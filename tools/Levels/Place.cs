namespace Coppermere.Levels;

/// <summary>How hard a level has to be where it stands on the road, in games won of 100.</summary>
/// <param name="Least">By the nearly best player, who plays as most people do.</param>
/// <param name="Careless">At least, by the careless one.</param>
internal sealed record Place(int Least, int Most, int Careless)
{
    public const int FewestMoves = 10;

    private const int Land = 20; // levels
    private const int Descent = 30; // levels after which the nearly best player wins once less; with the careless one it takes twice as many
    private const int Middle = 170; // the level to which the careless player's floors belong
    private const int Beside = 7; // games that a level may be off the curve
    private const int UnseenStarts = 8; // games that are looked at before the first move

    // What the careless player wins at least.
    private const int New = 45;
    private const int Known = 25;
    private const int Surprise = 20;
    private const int Hard = 10;

    // The levels of a land, and what the nearly best player wins there. Each five begin with something new, tighten and let go;
    // 7 and 13 surprise, and only 10 and 20 wear the dress of hard levels.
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
        9 or 11 => new(80, 100, Careless: 50), // they are won with tools, which nobody uses here
        <= 12 => new(85, 100, Careless: 80),
        < Land => new(80, 100, Careless: 65),
        Land => new(70, 90, Careless: 0),
        48 or 93 or 99 or 162 => OnCurve(level, place: 6), // they bring something new too
        _ => OnCurve(level, (level - 1) % Land + 1),
    };

    private static Place OnCurve(int level, int place)
    {
        var (nearlyBest, careless) = Curve[place - 1];
        nearlyBest -= (level - Land) / Descent;
        careless -= (level - Middle) / (2 * Descent);
        return new(nearlyBest - Beside, Math.Min(nearlyBest + Beside, 100), careless);
    }

    /// <param name="best">Null if he hasn't played; so with the careless one.</param>
    /// <param name="spare">Games of 100 by which chance may deceive.</param>
    /// <returns>What is wrong with how hard a level is.</returns>
    public IEnumerable<string> Judge(Series nearlyBest, Series? best = null, Series? careless = null, int spare = 0)
    {
        if (nearlyBest.WonShare < Least - spare) yield return "too hard";
        if (nearlyBest.WonShare > Most + spare) yield return "too easy";
        if (careless?.WonShare < Careless - spare) yield return "too hard for the careless";
        if (nearlyBest.WonShare < best?.WonShare / 2 - spare) yield return "asks for luck, or for foresight that people don't have";
        if (nearlyBest.Stuck * 100 > nearlyBest.Games.Count) yield return "may get stuck"; // one of 100 is bad luck
        if (PlaysItself(nearlyBest, spare)) yield return "plays itself: half of the moves are left";
        if (HasTooFewMoves(nearlyBest)) yield return "has too few moves";
    }

    /// <summary>The same, and what players would find unfair.</summary>
    public IEnumerable<string> JudgeAll(Series nearlyBest, Series? best, Series? careless, IReadOnlyList<int> marks, int spare) =>
    [
        .. Judge(nearlyBest, best, careless, spare),
        .. Enumerable.Range(0, UnseenStarts).Any(seed => Game.BeginsByItself(nearlyBest.Level, seed))
            ? ["plays itself: a goal moves before the player does"]
            : Array.Empty<string>(),
        .. StarMarks.Judge(nearlyBest.Won, marks, spare),
    ];

    /// <summary>Moves alone can't make it better.</summary>
    public bool Fits(Series nearlyBest, Series? careless, int spare) =>
        !IsTooHard(nearlyBest, careless, spare) && nearlyBest.WonShare <= Most + spare && !PlaysItself(nearlyBest, spare) && !HasTooFewMoves(nearlyBest);

    public bool IsTooHard(Series nearlyBest, Series? careless, int spare = 0) =>
        !PlaysItself(nearlyBest, spare) && (nearlyBest.WonShare < Least - spare || careless?.WonShare < Careless - spare);

    /// <summary>How far a level is from what is wanted.</summary>
    public double Distance(double nearlyBest, double? careless) =>
        Math.Abs(nearlyBest - (Least + Most) / 2.0) + 2 * Math.Max(0, Careless - (careless ?? Careless));

    private static bool HasTooFewMoves(Series series) => series.Games[0].Moves < FewestMoves;

    // The first levels may: everybody has to win them.
    private bool PlaysItself(Series series, int spare) =>
        Careless < 95 && 100.0 * series.Won.Count(game => game.MovesLeft * 2 > game.Moves) / series.Games.Count > 50 + spare;
}
