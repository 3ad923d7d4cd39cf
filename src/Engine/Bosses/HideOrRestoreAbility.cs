namespace Dovudaz;

/// <summary>Hides the entities of the given tiles, or brings them back.</summary>
public sealed class HideOrRestoreAbility(IReadOnlyList<Tile>? targetTiles, bool isHide, HideReason reason) : Ability
{
    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => targetTiles is [_, ..];

    /// <param name="targets">Ignored; the tiles are set in the constructor.</param>
    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        foreach (var tile in targetTiles ?? [])
        {
            if (isHide) tile.Hide();
            else tile.Restore(controller);
        }

        return controller.View is { } view ? Task.WhenAll((targetTiles ?? []).Select(tile => Show(view, tile))) : Task.CompletedTask;
    }

    private async Task Show(IPlayGameView view, Tile tile)
    {
        tile.Lock();
        await (isHide ? view.OnHideEntities(tile, reason) : view.OnRestoreHideEntities(tile, reason));
        tile.Unlock();
    }
}
