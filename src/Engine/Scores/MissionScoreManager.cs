using Coppermere.Content;

namespace Dovudaz;

/// <summary>How hard a goal is, for each unit of it.</summary>
public sealed record MissionScores_Match3(
    MissionIndex MissionIndex, EntityIndex EntityIndex1, EntityIndex EntityIndex2, float DifficultyPoint);

/// <summary>Estimates how hard the goals of a level are.</summary>
public static class MissionScoreManager
{
    private const string ResourcePath = "Dozidodod/MissionScores_Match3";

    private static readonly Shipped<List<MissionScores_Match3>> Rows = ScoreTable.Of<MissionScores_Match3>(ResourcePath);

    /// <inheritdoc cref="EntityScoreManager.Load"/>
    public static void Load() => _ = Rows.Value;

    /// <summary>The points of all goals for each move of the level.</summary>
    public static float GetMissionScore(IGameController controller) => GetMissionScore(controller, Rows.Value);

    /// <summary>The same by other points.</summary>
    public static float GetMissionScore(IGameController controller, IReadOnlyList<MissionScores_Match3> rows)
    {
        var patterns = rows.Select(row => (Mission: CreateMission(controller, row), row.DifficultyPoint)).ToList();
        var sum = 0f;
        foreach (var mission in controller.Missions)
        {
            if (mission is not null) sum += patterns.Find(pattern => mission.CompareTo(pattern.Mission) == 0).DifficultyPoint * mission.InitialGoalCount;
        }

        return sum / Math.Max(1, controller.GetAllowedMove());
    }

    private static Mission? CreateMission(IGameController controller, MissionScores_Match3 row)
    {
        if (!controller.Initializer.MissionTemplates.TryGetValue(row.MissionIndex, out var template)
            || controller.CreateEntity(row.EntityIndex1) is not { } entity)
            return null;

        var mission = template.Clone();
        mission.MissionEntity = entity;
        if (mission is MergeSpecialPieceMission merge) merge.Parameter.Entity = controller.CreateEntity(row.EntityIndex2);
        return mission;
    }
}
