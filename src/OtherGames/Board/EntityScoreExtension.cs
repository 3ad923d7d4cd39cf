namespace Dovudaz;

public static class EntityScoreExtension
{
    extension(EntityScoreManager)
    {
        /// <summary>Adds up the difficulty points of the kinds of entities on the tiles. Each kind counts once, however many there are.</summary>
        public static float GetEntityScore(IReadOnlyCollection<Tile> tiles) =>
            EntityScoreManager.All.Where(row => EntityCalculator.CalculateEntityCount(tiles, row.EntityIndex) > 0).Sum(row => row.DifficultyPoint);
    }
}
