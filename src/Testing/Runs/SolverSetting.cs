using System.Globalization;

namespace VelModule.Probeboard;

/// <summary>Settings of a solver run.</summary>
/// <param name="SheetName">Table name. If it is blank, no table is written.</param>
/// <param name="Levels">Level numbers and ranges such as "1-10,15,20-". An open range ends at the last level.</param>
/// <param name="RandomMode">Plays a random selection of the levels.</param>
/// <param name="RandomModeCount">Number of levels in the random selection.</param>
/// <param name="AdvanceAfterWinning">Continues with the next level after the first win.</param>
/// <param name="PlayCount">Number of games for each level.</param>
/// <param name="AllowedMoveMultiplier">Factor for the number of allowed moves.</param>
public sealed record SolverSetting(
    string SheetName, string Levels, bool RandomMode = false, int RandomModeCount = 0,
    bool AdvanceAfterWinning = false, int PlayCount = 1, float AllowedMoveMultiplier = 1)
{
    /// <summary>Returns the level numbers in the order of play.</summary>
    /// <param name="last">Number of the last level.</param>
    public IReadOnlyList<int> CreateLevels(int last)
    {
        var levels = new List<int>();
        foreach (var piece in Levels.Split(','))
        {
            if (piece.Split('-') is [var from, var to, ..]) levels.AddRange(Span(Number(from) ?? 1, Number(to) ?? last));
            else if (Number(piece) is { } level) levels.Add(level);
        }

        return RandomMode ? [.. levels.Shuffle().Take(RandomModeCount)] : levels;
    }

    private static IEnumerable<int> Span(int from, int to) => to < from ? [] : Enumerable.Range(from, to - from + 1);

    private static int? Number(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite, CultureInfo.InvariantCulture, out var number) ? number : null;
}
