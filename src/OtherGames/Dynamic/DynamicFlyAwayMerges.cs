/*
 * Runs merges that involve a fly-away piece. Each ability expects the merge tile first and the two
 * merged tiles after it, and does nothing with fewer than three. It notes whether either merged
 * tile has spread, destroys both pieces and launches a DynamicFlyAwayAbility from the merge tile
 * without awaiting it, so the returned task is complete even if flyers are still on their way.
 */
namespace Dovudaz;

/// <summary>Ability of two merged fly-away pieces: launches several flyers.</summary>
public sealed class DynamicFlyAwayByMergeAbility(int flyCount, Ability? departureAbility = null, Ability? landAbility = null)
    : AbstractFlyAwayAbility(departureAbility)
{
    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var center, var first, var second, ..]) return Task.CompletedTask;

        TileOnActivated = center;
        MergeSpread(first.HasSpread() || second.HasSpread());
        DestroyPieces(first, second);
        Depart(controller, [center]);
        new DynamicFlyAwayAbility(flyCount, landAbility: landAbility).Run(controller, [center]).Forget();
        HitMergedTiles(controller, first, second);
        return Task.CompletedTask;
    }
}

/// <summary>Ability of a fly-away piece merged with another special piece: carries this piece to the target and activates it there.</summary>
public sealed class DynamicFlyAwayWithEntityAbility(Ability? departureAbility = null) : AbstractFlyAwayAbility(departureAbility)
{
    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        targets.Length >= 3 && base.CanUseAbility(controller, targets);

    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var center, var partner, var flyer, ..]) return Task.CompletedTask;

        TileOnActivated = center;
        MergeSpread(partner.HasSpread() || flyer.HasSpread());
        // Copied before DestroyPieces removes the partner, whose ability the single flyer takes
        // along as its landing ability. The color comes from the flyer's tile, so it is read first
        // too.
        var carried = CopyAbility(controller, partner, flyer.GetColor());
        DestroyPieces(partner, flyer);
        HitMergedTiles(controller, partner, flyer);
        Depart(controller, [center]);
        new DynamicFlyAwayAbility(flyCount: 1, landAbility: carried).Run(controller, [center]).Forget();
        return Task.CompletedTask;
    }
}
