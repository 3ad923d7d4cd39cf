using Coppermere.Content;

namespace Dovudaz;

/// <summary>What a kind is worth.</summary>
public sealed record EntityScores_Match3(EntityIndex EntityIndex, float DifficultyPoint, int DestroyScore, int HitScore, int CreateScore);

/// <summary>The points for entities. A kind without a row of its own counts like a normal piece.</summary>
public static class EntityScoreManager
{
    private const string ResourcePath = "Dozidodod/EntityScores_Match3";

    private static readonly EntityScores_Match3 Default = new(EntityIndex.NORMAL_PIECE, 0, DestroyScore: 60, HitScore: 0, CreateScore: 0);
    private static readonly Shipped<Dictionary<EntityIndex, EntityScores_Match3>> Rows = ScoreTable.Of<EntityScores_Match3, EntityIndex>(ResourcePath, row => row.EntityIndex);

    public static int GetDestroyScore(EntityIndex kind) => Row(kind).DestroyScore;

    public static int GetHitScore(EntityIndex kind) => Row(kind).HitScore;

    public static int GetCreateScore(EntityIndex kind) => Row(kind).CreateScore;

    /// <summary>How much what lies on the tiles makes a level harder.</summary>
    public static float GetEntityScore(IReadOnlyCollection<Tile> tiles) =>
        Rows.Value.Values.Where(row => EntityCalculator.CalculateEntityCount(tiles, row.EntityIndex) > 0).Sum(row => row.DifficultyPoint);

    private static EntityScores_Match3 Row(EntityIndex kind) =>
        Rows.Value.TryGetValue(kind, out var row) || Rows.Value.TryGetValue(EntityIndex.NORMAL_PIECE, out row) ? row : Default;
}
