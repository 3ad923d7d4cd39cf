namespace Dovudaz;

// Abilities that throw entities onto normal pieces. They differ only in the target tiles that they prefer.

/// <summary>Throws entities onto the nearest normal pieces.</summary>
public sealed class SpreadPieceNearbyAbility(int pieceCount, Entity createEntity, IReadOnlyCollection<Tile>? ignoreTiles, float timeOut)
    : AbstractSpreadPieceAbility(pieceCount, createEntity, ignoreTiles, timeOut)
{
    protected override IEnumerable<Tile> SetCandidateOrder(List<Tile> candidates, IPlayGameController controller) =>
        candidates.OrderBy(tile => SquaredDistance(tile, TileOnActivated!));

    private static int SquaredDistance(Tile a, Tile b) => (a.X - b.X) * (a.X - b.X) + (a.Y - b.Y) * (a.Y - b.Y);
}

/// <summary>Throws entities onto random normal pieces.</summary>
public sealed class SpreadPieceRandomAbility(int pieceCount, Entity createEntity, IReadOnlyCollection<Tile>? ignoreTiles, float timeOut)
    : AbstractSpreadPieceAbility(pieceCount, createEntity, ignoreTiles, timeOut)
{
    protected override IEnumerable<Tile> SetCandidateOrder(List<Tile> candidates, IPlayGameController controller) =>
        candidates.Shuffle(controller.Random);
}
