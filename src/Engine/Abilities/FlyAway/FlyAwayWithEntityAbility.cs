namespace Dovudaz;

/// <summary>Ability of a fly-away piece merged with another special piece: carries that piece away and activates it on landing.</summary>
public sealed class FlyAwayWithEntityAbility(Ability? departureAbility = null) : AbstractFlyAwayAbility(departureAbility)
{
    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var center, var partner, var flyer, ..]) return Task.CompletedTask;

        TileOnActivated = center;
        MergeSpread(partner.HasSpread() || flyer.HasSpread());
        var receivers = SearchFlyReceiver(controller, searchCount: 1, targets);
        var color = flyer.GetColor();
        var carried = CopyAbility(controller, partner, color);
        DestroyPieces(partner, flyer);
        HitMergedTiles(controller, partner, flyer);
        Depart(controller, [center]);
        return carried is not null && receivers is [var receiver, ..]
            ? Release(Carry(controller, center, receiver, color, carried))
            : Task.CompletedTask;
    }

    // The target tile stays locked during the flight, so that nothing else changes it.
    private async Task Carry(IPlayGameController controller, Tile start, Tile tile, ColorIndex color, Ability carried)
    {
        tile.Lock();
        if (controller.View is { } view) await view.OnFlyAway(start, tile, color, carried, order: 0);
        tile.Unlock();
        tile.Hit(controller, HitType.FLY_AWAY, this, HasSpread);
        await carried.Run(controller, [tile]);
    }
}
