namespace Dovudaz;

public static class EntityScoreExtension
{
    extension(EntityScoreManager)
    {
        /// <summary>Adds up the difficulty points of all kinds of entities on the tiles.</summary>
        public static float GetEntityScore(IReadOnlyCollection<Tile> tiles) =>
            EntityScoreManager.All.Where(row => EntityCalculator.CalculateEntityCount(tiles, row.EntityIndex) > 0).Sum(row => row.DifficultyPoint);
    }
}
