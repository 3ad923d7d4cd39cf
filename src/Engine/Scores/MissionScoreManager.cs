using Coppermere.Content;

namespace Dovudaz;

/// <summary>Difficulty of a type of goal: the number of moves needed for each entity or hit that the goal asks for.</summary>
/// <param name="EntityIndex1">Type of the goal's entity, in any color and variant.</param>
/// <param name="EntityIndex2">Type of the second piece, for goals that merge two pieces.</param>
public sealed record MissionScores_Match3(
    MissionIndex MissionIndex, EntityIndex EntityIndex1, EntityIndex EntityIndex2, float DifficultyPoint)
{
    public bool Fits(Mission goal) => goal.Index == MissionIndex && goal.MissionEntity.Index == EntityIndex1
        && (goal is not MergeSpecialPieceMission merge || merge.Parameter.Entity?.Index == EntityIndex2);
}

/// <summary>Estimates the difficulty of a level's goals.</summary>
public static class MissionScoreManager
{
    private const string ResourcePath = "Dozidodod/MissionScores_Match3";

    private static readonly Shipped<List<MissionScores_Match3>> Rows = ScoreTable.Of<MissionScores_Match3>(ResourcePath);

    /// <inheritdoc cref="EntityScoreManager.Load"/>
    public static void Load() => _ = Rows.Value;

    /// <summary>Difficulty of all goals, divided by the number of moves.</summary>
    public static float GetMissionScore(IGameController controller) => GetMissionScore(controller, Rows.Value);

    /// <summary>The table of difficulties has entries for all goals of the level.</summary>
    public static bool HasAllGoals(IGameController controller) =>
        controller.Missions.TrueForAll(goal => goal is null || Rows.Value.Exists(row => row.Fits(goal)));

    /// <summary>Like <see cref="GetMissionScore(IGameController)"/>, but with another table.</summary>
    public static float GetMissionScore(IGameController controller, IReadOnlyList<MissionScores_Match3> rows)
    {
        var moves = controller.Missions.OfType<Mission>().Sum(
            goal => (rows.FirstOrDefault(row => row.Fits(goal))?.DifficultyPoint ?? 0) * goal.InitialGoalCount);
        return moves / Math.Max(1, controller.GetAllowedMove());
    }
}
