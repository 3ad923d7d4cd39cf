/*
 * Picks up to `flyCount` tiles and starts a flight to each from the one start tile, with a single
 * landing ability shared by them all.
 */
namespace Dovudaz;

/// <summary>Ability of a fly-away piece or blocker that acts alone, without a merge.</summary>
public sealed class FlyAwayAbility(int flyCount, Ability? departureAbility = null) : AbstractFlyAwayAbility(departureAbility)
{
    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var start, ..]) return Task.CompletedTask;

        ActivateOn(start);
        // Read before Depart, whose ability may change the piece on the start tile.
        var color = GetFlyColor(controller, start);
        Depart(controller, targets);

        var landing = new HitOneTileAbility(HasSpread, HitType.FLY_AWAY);
        var receivers = SearchFlyReceiver(controller, flyCount, targets);
        return Release(Task.WhenAll(receivers.Select((tile, order) => FlyAwayAsync(controller, start, tile, color, landing, order))));
    }
}
