namespace Dovudaz;

public static class EntityScoreExtension
{
    extension(EntityScoreManager)
    {
        /// <summary>How much what lies on the tiles makes a level harder.</summary>
        public static float GetEntityScore(IReadOnlyCollection<Tile> tiles) =>
            EntityScoreManager.All.Where(row => EntityCalculator.CalculateEntityCount(tiles, row.EntityIndex) > 0).Sum(row => row.DifficultyPoint);
    }
}
