using System.Globalization;

namespace VelModule.Probeboard;

/// <summary>The heading of the table of games.</summary>
public sealed class SheetHeader : IBaseSheetData
{
    public string?[] GetValue() =>
    [
        "RepoId", "LevelIndex", "TryNumber", "EndResult", "InitialMoveCount", "UsedMoveCount",
        "ShuffleCount", "LeftMissions", "LeftEntities", "MoveCoordinates",
        "CascadeCount", "MaxCascadeCount", "DynamicDifficulty", "InitialMissions", "InitialEntities",
        "LeftMissionsAfterInitialMove", "LeftEntitiesAfterInitialMove",
        "RemainMissionCountAfterInitialMove", "RemainObstacleCountAfterInitialMove", "ClearMissionCountPerInitialMove", "ClearObstacleCountPerInitialMove",
    ];
}

/// <summary>How a game of the automatic player went: a row of that table.</summary>
/// <param name="LevelIndex">The level's number.</param>
/// <param name="TryNumber">Which of its games it was, from 1.</param>
public sealed record CustomSolverResult(int LevelIndex, int TryNumber) : IBaseSheetData
{
    private const string RepoId = "coppermerematch3";

    /// <summary>Null if the game broke off by a fault.</summary>
    public GameEndReason? CustomEndResult { get; init; }

    /// <summary>The fault.</summary>
    public string? Failure { get; init; }

    /// <summary>How long it took.</summary>
    public TimeSpan PlayTime { get; init; }

    public int InitialMoveCount { get; init; }
    public int UsedMoveCount { get; init; }
    public int ShuffleCount { get; init; }
    public int CascadeCount { get; init; }
    public int MaxCascadeCount { get; init; }
    public int DynamicDifficulty { get; init; }

    /// <summary>The stars, with what bonus time has brought.</summary>
    public int Stars { get; init; }

    public IReadOnlyList<(string Name, int Count)> InitialMissions { get; init; } = [];
    public IReadOnlyList<(string Name, int Count)> LeftMissions { get; init; } = [];
    public IReadOnlyList<(string Name, int Count)> LeftEntities { get; init; } = [];
    public IReadOnlyList<(int X, int Y)> MoveCoordinates { get; init; } = [];

    /// <summary>The moves left and what the goals still lack, move by move.</summary>
    public string Course { get; init; } = "";

    public int ClearObstacleCount { get; init; }
    public int RemainObstacleCount { get; init; }

    public bool IsWin => CustomEndResult == GameEndReason.WIN;

    public string EndResult => CustomEndResult?.ToString() ?? $"ERROR: {Failure}";

    private int RemainMissionCount => LeftMissions.Sum(mission => mission.Count);

    public string?[] GetValue() =>
    [
        RepoId, Text(LevelIndex), Text(TryNumber), EndResult, Text(InitialMoveCount),
        Text(UsedMoveCount), Text(ShuffleCount), Text(LeftMissions), Text(LeftEntities),
        string.Join(',', MoveCoordinates.Select(move => $"{move.X}:{move.Y}")), Text(CascadeCount), Text(MaxCascadeCount), Text(DynamicDifficulty),
        Text(InitialMissions), Course, Text(LeftMissions), Text(LeftEntities), Text(RemainMissionCount), Text(RemainObstacleCount),
        PerMove(InitialMissions.Sum(mission => mission.Count) - RemainMissionCount), PerMove(ClearObstacleCount),
    ];

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static string Text(IReadOnlyList<(string Name, int Count)> pairs) => string.Join(',', pairs.Select(pair => $"{pair.Name}:{pair.Count}"));

    // Who never moved has cleared nothing.
    private string PerMove(int count) => (count / (float)Math.Max(1, UsedMoveCount)).ToString("0.00", CultureInfo.InvariantCulture);
}
