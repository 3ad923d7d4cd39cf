using System.Globalization;
using Tarnwick;

namespace VelModule.Probeboard;

/// <summary>Column titles of the play records. Testers fill in the last column themselves.</summary>
internal sealed class PlayRecordHeader : IBaseSheetData
{
    public string?[] GetValue() =>
    [
        "App version", "Level", "Play time", "Stars", "Retries", "Expected fails", "Moves",
        "Moves left when won", "Goals left when lost", "Dynamic difficulty", "Feedback",
    ];
}

/// <summary>Table row for a level that a tester has played.</summary>
internal sealed record PlayRecord(int LevelNum) : IBaseSheetData
{
    public double PlayTime { get; init; }
    public int StarCount { get; init; }
    public int RetryCount { get; init; }
    public float ExpectedFailCount { get; init; }
    public int UsedMoveCount { get; init; }
    public int RemainMoveCount { get; init; }
    public IReadOnlyList<(string Name, int Count)> LeftMissions { get; init; } = [];
    public int DynamicDifficulty { get; init; }

    public string?[] GetValue() =>
    [
        Platform.Version, Text(LevelNum), PlayTime.ToString("0.00", CultureInfo.InvariantCulture), Text(StarCount), Text(RetryCount),
        ExpectedFailCount.ToString("0.0", CultureInfo.InvariantCulture), Text(UsedMoveCount), Text(RemainMoveCount),
        string.Join(',', LeftMissions.Select(left => $"{left.Name}:{left.Count}")), Text(DynamicDifficulty),
    ];

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
