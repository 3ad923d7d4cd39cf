namespace Dovudaz;

// These classes differ only in the tiles they prefer.

/// <summary>Prefers the nearest tiles.</summary>
public sealed class SpreadPieceNearbyAbility(int pieceCount, Entity createEntity, IReadOnlyCollection<Tile>? ignoreTiles, float timeOut)
    : AbstractSpreadPieceAbility(pieceCount, createEntity, ignoreTiles, timeOut)
{
    protected override IEnumerable<Tile> SetCandidateOrder(List<Tile> candidates, IPlayGameController controller) =>
        candidates.OrderBy(tile => SquaredDistance(tile, TileOnActivated!));

    private static int SquaredDistance(Tile a, Tile b) => (a.X - b.X) * (a.X - b.X) + (a.Y - b.Y) * (a.Y - b.Y);
}

/// <summary>Picks random tiles.</summary>
public sealed class SpreadPieceRandomAbility(int pieceCount, Entity createEntity, IReadOnlyCollection<Tile>? ignoreTiles, float timeOut)
    : AbstractSpreadPieceAbility(pieceCount, createEntity, ignoreTiles, timeOut)
{
    protected override IEnumerable<Tile> SetCandidateOrder(List<Tile> candidates, IPlayGameController controller) =>
        candidates.Shuffle(controller.Random);
}
