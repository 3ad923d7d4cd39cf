using Coppermere.Content;

namespace Dovudaz;

/// <summary>How hard a goal is: the moves that each unit of it takes beside others.</summary>
/// <param name="EntityIndex1">The kind, in any colour and variant.</param>
/// <param name="EntityIndex2">The other piece of a combination.</param>
public sealed record MissionScores_Match3(
    MissionIndex MissionIndex, EntityIndex EntityIndex1, EntityIndex EntityIndex2, float DifficultyPoint)
{
    public bool Fits(Mission goal) => goal.Index == MissionIndex && goal.MissionEntity.Index == EntityIndex1
        && (goal is not MergeSpecialPieceMission merge || merge.Parameter.Entity?.Index == EntityIndex2);
}

/// <summary>Estimates how hard the goals of a level are.</summary>
public static class MissionScoreManager
{
    private const string ResourcePath = "Dozidodod/MissionScores_Match3";

    private static readonly Shipped<List<MissionScores_Match3>> Rows = ScoreTable.Of<MissionScores_Match3>(ResourcePath);

    /// <inheritdoc cref="EntityScoreManager.Load"/>
    public static void Load() => _ = Rows.Value;

    /// <summary>The points of all goals for each move of the level.</summary>
    public static float GetMissionScore(IGameController controller) => GetMissionScore(controller, Rows.Value);

    /// <summary>All goals of the level have points.</summary>
    public static bool KnowsAll(IGameController controller) => controller.Missions.TrueForAll(goal => goal is null || Rows.Value.Exists(row => row.Fits(goal)));

    /// <summary>The score by other points.</summary>
    public static float GetMissionScore(IGameController controller, IReadOnlyList<MissionScores_Match3> rows)
    {
        var moves = controller.Missions.OfType<Mission>().Sum(
            goal => (rows.FirstOrDefault(row => row.Fits(goal))?.DifficultyPoint ?? 0) * goal.InitialGoalCount);
        return moves / Math.Max(1, controller.GetAllowedMove());
    }
}
