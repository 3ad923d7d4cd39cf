namespace Dovudaz;

/// <summary>An ability's own presentation, in place of the one that the session's view has for it.</summary>
public interface IAbilityView
{
    /// <summary>Before the ability acts. Reports the affected tiles like <see cref="IPlayGameView.OnPrepareAbility"/>.</summary>
    Task OnPrepareAbility(IPlayGameView view, Ability ability, Tile[]? targetTiles, List<Tile>? affectedTiles,
        Action<Tile> onTileComplete);

    Task OnRun(IPlayGameView view, Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles);

    Task OnAfterRun(IPlayGameView view, Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles);
}
