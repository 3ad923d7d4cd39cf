/*
 * Targets all playing tiles, as a copy of the controller's list.
 */
namespace Dovudaz;

public class HitAllAbility : HitAbility
{
    public override List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile) => [.. controller.PlayingTiles];
}
