/*
 * Exchanges the movable entities of two tiles: CanUseAbility checks the pair, Run moves the
 * entities and hands both move tasks to Release.
 */
namespace Dovudaz;

/// <summary>Swaps the content of two tiles at any distance.</summary>
public class SwitchAbility : Ability
{
    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        targets is [var first, var second] && first != second
        && Array.TrueForAll(targets, tile => CanSwitch(tile) && controller.IsInsideCurrentCamera(tile));

    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var first, var second]) return Task.CompletedTask;

        TileOnActivated = first;
        // The order matters: the first tile's entities are detached, then passed to the second,
        // and what that call returns goes to the first.
        var toSecond = first.DetachCanMoveEntities();
        var toFirst = controller.MoveEntities(second, toSecond);
        controller.MoveEntities(first, toFirst);
        // Both tasks start before either is awaited, and the combined one ends when both have.
        return Release(Task.WhenAll(
            controller.OnMoveEntitiesAsync(first, second, toSecond),
            controller.OnMoveEntitiesAsync(second, first, toFirst)));
    }

    // Pieces that cover several tiles can't be swapped tile by tile.
    private static bool CanSwitch(Tile tile) => tile.CanMove() && tile.GetMovableRect() is null or { Width: 1, Height: 1 };
}
