/*
 * Adds `move` to the allowed moves; Run needs at least one target.
 */
namespace Dovudaz;

public class AddMoveAbility(int move) : Ability
{
    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        controller.AddAllowedMove(move);
        TileOnActivated = targets[0];
        return Task.CompletedTask;
    }
}
