using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>Throws treasures to the top of columns that have a treasure goal, or else to the highest free tiles.</summary>
public sealed class SpreadTreasurePieceAbility(int pieceCount, Entity createEntity, IReadOnlyCollection<Tile>? ignoreTiles, float timeOut)
    : AbstractSpreadPieceAbility(pieceCount, createEntity, ignoreTiles, timeOut)
{
    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        await base.Run(controller, targets);
        Debugger.Assert(PieceCount == 0, "SpreadTreasurePieceAbility spread less than pieceCount!");
    }

    protected override List<Tile> SearchDestination(IPlayGameController controller, int searchCount, Tile[] targets)
    {
        var candidates = GetCandidateTiles(controller, targets).ToList();
        var columns = controller.PlayingTiles.FindAll(tile => tile.HasEntity(EntityIndex.TREASURE_GOAL)).ConvertAll(tile => tile.X);
        var highest = candidates.DistinctBy(tile => tile.X).Where(tile => columns.Contains(tile.X)).ToList();
        return highest.Count < searchCount
            ? [.. candidates.Take(searchCount)]
            : [.. highest.OrderBy(tile => tile.X).Shuffle(controller.Random).Take(searchCount)];
    }

    // Returns the tiles row by row from the top, in random order within a row.
    protected override IEnumerable<Tile> SetCandidateOrder(List<Tile> candidates, IPlayGameController controller) =>
        candidates.OrderByDescending(tile => tile.Y * 1000 + controller.Random.Next(0, 100));
}
