namespace Dovudaz;

/// <summary>Custom presentation of an ability, used instead of the one in the session's view.</summary>
public interface IAbilityView
{
    /// <summary>Called before the ability acts. Reports the affected tiles like <see cref="IPlayGameView.OnPrepareAbility"/>.</summary>
    Task OnPrepareAbility(IPlayGameView view, Ability ability, Tile[]? targetTiles, List<Tile>? affectedTiles,
        Action<Tile> onTileComplete);

    Task OnRun(IPlayGameView view, Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles);

    Task OnAfterRun(IPlayGameView view, Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles);
}
