namespace Dovudaz.View;

/// <summary>Base class for animations of abilities. The steps before and after the animation take no time by default.</summary>
public abstract class AbilityView : IAbilityView
{
    public virtual Task OnPrepareAbility(IPlayGameView view, Ability ability, Tile[]? targetTiles, List<Tile>? affectedTiles, Action<Tile> onTileComplete)
    {
        foreach (var tile in affectedTiles ?? []) onTileComplete(tile);
        return Task.CompletedTask;
    }

    public abstract Task OnRun(IPlayGameView view, Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles);

    public virtual Task OnAfterRun(IPlayGameView view, Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles) => Task.CompletedTask;
}
