using Coppermere.Content;

namespace Dovudaz;

public sealed record EntityScores_Match3(EntityIndex EntityIndex, float DifficultyPoint, int DestroyScore, int HitScore, int CreateScore);

/// <summary>Scores for all types of entities. Types without an entry use the scores of a normal piece.</summary>
public static class EntityScoreManager
{
    private const string ResourcePath = "Dozidodod/EntityScores_Match3";

    private static readonly EntityScores_Match3 Default = new(EntityIndex.NORMAL_PIECE, 0, DestroyScore: 60, HitScore: 0, CreateScore: 0);
    private static readonly Shipped<Dictionary<EntityIndex, EntityScores_Match3>> Rows =
        ScoreTable.Of<EntityScores_Match3, EntityIndex>(ResourcePath, row => row.EntityIndex);

    /// <summary>Events that add to the score.</summary>
    public enum ScoreType
    {
        None = 0,
        DestroyScore = 1,
        HitScore = 2,
        CreateScore = 3,
    }

    /// <summary>The score table that ships with the game was found and is valid; false while the built-in scores are used.</summary>
    public static bool IsLoaded => !Rows.IsBuiltIn;

    internal static IEnumerable<EntityScores_Match3> All => Rows.Value.Values;

    /// <summary>Loads the table early, before the first score is needed.</summary>
    public static void Load() => _ = Rows.Value;

    public static int GetDestroyScore(EntityIndex kind) => GetScore(kind, ScoreType.DestroyScore);

    public static int GetHitScore(EntityIndex kind) => GetScore(kind, ScoreType.HitScore);

    public static int GetCreateScore(EntityIndex kind) => GetScore(kind, ScoreType.CreateScore);

    public static int GetScore(EntityIndex kind, ScoreType scoreType)
    {
        var row = Row(kind, scoreType);
        return scoreType switch
        {
            ScoreType.DestroyScore => row.DestroyScore,
            ScoreType.HitScore => row.HitScore,
            ScoreType.CreateScore => row.CreateScore,
            _ => 0,
        };
    }

    private static EntityScores_Match3 Row(EntityIndex kind, ScoreType scoreType)
    {
        if (Rows.Value.TryGetValue(kind, out var row) || Rows.Value.TryGetValue(EntityIndex.NORMAL_PIECE, out row)) return row;

        if (IsLoaded && EditorLogger.EnableLogError) EditorLogger.LogError($"Missing {scoreType} of {kind}. Please renew EntityScores_Match3.");
        return Default;
    }
}
