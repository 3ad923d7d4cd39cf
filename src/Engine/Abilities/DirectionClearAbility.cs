/*
 * Gathers the tiles that FindAdjacentTile finds from the start tile in one direction, then lets
 * ShowOnTiles strike those whose piece can be destroyed.
 */
namespace Dovudaz;

/// <summary>Destroys all destructible pieces in one direction, whatever their durability.</summary>
public sealed class DirectionClearAbility(Direction clearDirection) : Ability
{
    public Direction ClearDirection => clearDirection;

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        // An empty array, or a start tile without a piece that supplies this parameter, ends the
        // run before activation.
        if (targets is not [var start, ..] || start.Piece?.GetParameter() is not DirectionClearParameter) return;

        ActivateOn(start);
        List<Tile> path = [];
        TileSearchUtility.FindAdjacentTile(controller, start, clearDirection, path);
        await ShowOnTiles(controller, targets, path.FindAll(tile => tile.Piece?.CanDestroy() == true),
            tile => tile.HitInfinite(controller, HitType.ABILITY, this, HasSpread));
    }
}
