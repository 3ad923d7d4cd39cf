using System.Text.Json;
using Custom;

namespace Coppermere.Levels;

/// <summary>How hard a level has to be where it stands on the road, in games won of 100.</summary>
/// <param name="Least">By the nearly best player, who plays as most people do.</param>
/// <param name="Careless">At least, by the careless one.</param>
internal sealed record Place(int Least, int Most, int Careless)
{
    private const int Episode = 20;
    private const int Taught = 80;
    private const int TaughtLater = 55; // who thinks keeps something to think about
    private const int UnseenStarts = 8; // games that are looked at before the first move

    private static readonly (int Least, int Most)[] Spans =
    [
        (95, 100), (85, 97), (85, 97), (85, 97), (65, 80), (90, 100), (90, 100), (75, 92), (75, 92), (50, 65),
        (92, 100), (80, 95), (80, 95), (80, 95), (60, 78), (85, 98), (85, 98), (65, 85), (65, 85), (38, 55),
    ];

    private static readonly Lazy<HashSet<int>> Lessons = new(() =>
        [.. TutorialConverter.ConvertData2Info(File.ReadAllText(Path.Combine(LevelFile.Sources, "TutorialDataMaster.json"))).Select(lesson => lesson.LevelIndex)]);

    public static Place Of(int level) => level switch
    {
        <= 7 => new(95, 100, Careless: 95),
        9 or 11 => new(80, 100, Careless: 50), // they are won with tools, which nobody uses here
        <= 12 => new(85, 100, Taught),
        < Episode => new(80, 100, Careless: 65),
        Episode => new(70, 90, Careless: 0),
        281 => new(95, 100, Careless: 0), // only special fruits trim bushes, and he makes none on purpose
        _ => new(Spans[(level - 1) % Episode].Least, Spans[(level - 1) % Episode].Most, Lessons.Value.Contains(level) ? TaughtLater : 0),
    };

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
    }

    /// <summary>The same, and what players would find unfair.</summary>
    public IEnumerable<string> JudgeAll(Series nearlyBest, Series? best, Series? careless, IReadOnlyList<int> marks, int spare) =>
    [
        .. Judge(nearlyBest, best, careless, spare),
        .. Enumerable.Range(0, UnseenStarts).Any(seed => Game.BeginsByItself(nearlyBest.Level, seed)) ? ["plays itself: a goal moves before the player does"] : Array.Empty<string>(),
        .. StarMarks.Judge(nearlyBest.Won, marks, spare),
    ];

    /// <summary>Moves alone can't make it better.</summary>
    public bool Fits(Series nearlyBest, Series? careless, int spare) =>
        !IsTooHard(nearlyBest, careless, spare) && nearlyBest.WonShare <= Most + spare && !PlaysItself(nearlyBest, spare);

    public bool IsTooHard(Series nearlyBest, Series? careless, int spare = 0) =>
        !PlaysItself(nearlyBest, spare) && (nearlyBest.WonShare < Least - spare || careless?.WonShare < Careless - spare);

    /// <summary>How far a level is from what is wanted: rather hard for its place, so that the end is close.</summary>
    public double Distance(double nearlyBest, double? careless) =>
        Math.Abs(nearlyBest - (Least + 0.4 * (Most - Least))) + Math.Max(0, Careless - (careless ?? Careless));

    // The first levels may: everybody has to win them.
    private bool PlaysItself(Series series, int spare) =>
        Careless < 95 && 100.0 * series.Won.Count(game => game.MovesLeft * 2 > game.Moves) / series.Games.Count > 50 + spare;
}
