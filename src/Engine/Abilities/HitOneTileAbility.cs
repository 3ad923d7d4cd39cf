namespace Dovudaz;

/// <summary>Hits a single tile, for example with a hammer or a landing fly-away piece.</summary>
public class HitOneTileAbility(bool hasSpread, HitType hitType) : Ability
{
    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        base.CanUseAbility(controller, targets) && targets[0].Piece is not null && !targets[0].HasCreator();

    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var target, ..]) return Task.CompletedTask;

        TileOnActivated = target;
        return Release(ShowOnTiles(controller, null, [target], tile => tile.Hit(controller, hitType, this, hasSpread)));
    }
}
