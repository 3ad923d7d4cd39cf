using System.Globalization;

namespace VelModule.Probeboard;

/// <summary>Column titles of the table with the solver's games.</summary>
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

/// <summary>Table row for one game of the solver.</summary>
/// <param name="TryNumber">Number of the game within its level, from 1.</param>
public sealed record CustomSolverResult(int LevelIndex, int TryNumber) : IBaseSheetData
{
    private const string RepoId = "coppermerematch3";

    /// <summary>Why the game ended. Null if it was aborted by an error.</summary>
    public GameEndReason? CustomEndResult { get; init; }

    /// <summary>Error message of an aborted game.</summary>
    public string? Failure { get; init; }

    public TimeSpan PlayTime { get; init; }

    public int InitialMoveCount { get; init; }
    public int UsedMoveCount { get; init; }
    public int ShuffleCount { get; init; }
    public int CascadeCount { get; init; }
    public int MaxCascadeCount { get; init; }
    public int DynamicDifficulty { get; init; }

    /// <summary>Number of stars after bonus time, in which remaining moves become points.</summary>
    public int Stars { get; init; }

    public IReadOnlyList<(string Name, int Count)> InitialMissions { get; init; } = [];
    public IReadOnlyList<(string Name, int Count)> LeftMissions { get; init; } = [];
    public IReadOnlyList<(string Name, int Count)> LeftEntities { get; init; } = [];
    public IReadOnlyList<(int X, int Y)> MoveCoordinates { get; init; } = [];

    /// <summary>For each move, such as "12:30 11:27": the moves left after it, and how much was missing for all goals together before its matches.</summary>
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

    // Returns the average per move. Games without moves count as one move, to avoid a division by zero.
    private string PerMove(int count) => (count / (float)Math.Max(1, UsedMoveCount)).ToString("0.00", CultureInfo.InvariantCulture);
}
