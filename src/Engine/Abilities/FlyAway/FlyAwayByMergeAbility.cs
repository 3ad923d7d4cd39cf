/*
 * Takes the center tile and the tiles of the two merged pieces, in that order; fewer than three
 * targets do nothing.
 */
namespace Dovudaz;

/// <summary>Ability of two merged fly-away pieces, which send out several at once.</summary>
public sealed class FlyAwayByMergeAbility(int flyCount, Ability? departureAbility = null) : AbstractFlyAwayAbility(departureAbility)
{
    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var center, var first, var second, ..]) return Task.CompletedTask;

        TileOnActivated = center;
        MergeSpread(first.HasSpread() || second.HasSpread());
        var receivers = SearchFlyReceiver(controller, flyCount, targets);
        // Must come before DestroyPieces: if the center is one of the merged tiles, its piece
        // would be gone and the color random.
        var color = GetFlyColor(controller, center);
        DestroyPieces(first, second);
        Depart(controller, [center]);

        // WhenAll starts each flight at once, so the receivers are locked before the merged tiles
        // are hit.
        var flights = Task.WhenAll(receivers.Select((tile, order) =>
            FlyAwayAsync(controller, center, tile, color, new HitOneTileAbility(HasSpread, HitType.FLY_AWAY), order)));
        HitMergedTiles(controller, first, second);
        return Release(flights);
    }
}
