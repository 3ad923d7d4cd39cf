using System.Globalization;

namespace VelModule.Probeboard;

/// <summary>What the automatic player shall play.</summary>
/// <param name="SheetName">The name of the table; none is written if it is blank.</param>
/// <param name="Levels">Their numbers: 1-10,15,20- goes on to the last one.</param>
/// <param name="RandomMode">Plays only some of them, which are drawn.</param>
/// <param name="RandomModeCount">How many.</param>
/// <param name="AdvanceAfterWinning">A level that is won isn't played again.</param>
/// <param name="PlayCount">Games for each level.</param>
/// <param name="AllowedMoveMultiplier">Gives more moves, or fewer.</param>
public sealed record SolverSetting(
    string SheetName, string Levels, bool RandomMode = false, int RandomModeCount = 0,
    bool AdvanceAfterWinning = false, int PlayCount = 1, float AllowedMoveMultiplier = 1)
{
    /// <summary>In the order in which they are played.</summary>
    /// <param name="last">The last level that there is.</param>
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
