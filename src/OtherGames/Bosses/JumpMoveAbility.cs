/*
 * Carries out one jump in the game state and, if there is a view, on the screen. Run takes the
 * entity off its old tiles, may await a preparation, puts it on the new tiles and starts TakeOff
 * and Land without awaiting them. TakeOff restores what the entity had covered; Land shows the
 * flight, runs the landing ability and hides what lies underneath. Tile locks cover the time after
 * Run has returned, so each Lock needs a matching Unlock.
 */
using Dovudaz.BossStrategy;

namespace Dovudaz;

/// <summary>Ability that moves an entity to other tiles. Entities that it has covered reappear, and entities on its new tiles are hidden.</summary>
public sealed class JumpMoveAbility : Ability
{
    private readonly JumpMoveData _moveData;
    private readonly Ability? _abilityOnJump;
    private readonly Ability? _abilityOnLand;

    /// <param name="abilityOnJump">Runs on the tiles that the entity leaves.</param>
    /// <param name="abilityOnLand">Runs on the tiles that the entity lands on.</param>
    public JumpMoveAbility(JumpMoveData moveData, Ability? abilityOnJump, Ability? abilityOnLand, IAbilityView? abilityView)
    {
        _moveData = moveData;
        _abilityOnJump = abilityOnJump;
        _abilityOnLand = abilityOnLand;
        View = abilityView;
    }

    public JumpMoveData MoveData => _moveData;

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => true;

    /// <summary>Completes when the entity belongs to its new tiles. These stay locked until it has landed and hidden the entities there.</summary>
    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        var fromTiles = _moveData.CalculateFromTiles(controller) ?? [];
        var toTiles = _moveData.CalculateToTiles(controller);
        foreach (var tile in fromTiles) tile.RemoveEntity(_moveData.TargetEntity);
        // Locked before the first await, so the new tiles are already reserved while the
        // preparation plays. Land unlocks them at its end.
        Lock(toTiles);
        if (View is not null && controller.View is not null)
        {
            Lock(fromTiles);
            await PrepareView(controller, targets, fromTiles);
        }

        foreach (var tile in toTiles) tile.AddOrUpdateEntity(_moveData.TargetEntity);
        if (_moveData.IsNewSpawn) Appear(controller, toTiles);
        // TakeOff starts before Land and locks the old tiles before its first await. If old and
        // new tiles overlap, restoring a shared tile thus starts before hiding it, and the tile is
        // locked and unlocked once for each list.
        if (fromTiles.Count > 0) TakeOff(controller, fromTiles).Forget();
        Land(controller, fromTiles, toTiles).Forget();
    }

    private Task PrepareView(IPlayGameController controller, Tile[] targets, List<Tile> fromTiles) => GuardedView.ShowTiles(
        controller.Clock, fromTiles, Unlock, report => View!.OnPrepareAbility(GuardedView.Unwrap(controller.View!), this, targets, fromTiles, report));

    private void Appear(IPlayGameController controller, List<Tile> toTiles)
    {
        controller.View?.OnCreateEntity(toTiles[0], _moveData.TargetEntity);
        foreach (var tile in toTiles.Skip(1)) controller.View?.OnAddEntity(toTiles[0], tile, _moveData.TargetEntity);
    }

    private async Task TakeOff(IPlayGameController controller, List<Tile> fromTiles)
    {
        Lock(fromTiles);
        var restoring = new HideOrRestoreAbility(fromTiles, isHide: false, HideReason.BOSS_MOVE).Run(controller, []);
        // Nothing waits for this ability, so the old tiles can be unlocked while it is still
        // running.
        _abilityOnJump?.Run(controller, [.. fromTiles]).Forget(); // runs after the covered entities have reappeared
        await restoring;
        fromTiles.ForEach(Unlock);
    }

    private async Task Land(IPlayGameController controller, List<Tile> fromTiles, List<Tile> toTiles)
    {
        if (controller.View is { } view) await Fly(controller, view, fromTiles, toTiles);
        // Finishes before hiding starts, so this jump has not yet hidden the entities on the new
        // tiles when the ability runs.
        if (_abilityOnLand is not null) await _abilityOnLand.Run(controller, [.. toTiles]);
        await new HideOrRestoreAbility(toTiles, isHide: true, HideReason.BOSS_MOVE).Run(controller, []);
        toTiles.ForEach(Unlock);
    }

    /// <summary>
    /// Without an ability view, the main view moves the entity. A new entity has no start tile, so
    /// in that case there is no flight and Appear alone shows it.
    /// </summary>
    private Task Fly(IPlayGameController controller, IPlayGameView view, List<Tile> fromTiles, List<Tile> toTiles) =>
        View is { } abilityView ? GuardedView.Show(controller.Clock, () => abilityView.OnRun(GuardedView.Unwrap(view), this, [.. fromTiles], toTiles))
        : _moveData.FromTile is { } from ? view.OnMoveEntities(from, _moveData.ToTile, [_moveData.TargetEntity])
        : Task.CompletedTask;

    private static void Lock(List<Tile> tiles)
    {
        foreach (var tile in tiles)
        {
            tile.Lock();
            tile.LockDrop();
        }
    }

    private static void Unlock(Tile tile)
    {
        tile.Unlock();
        tile.UnlockDrop();
    }
}
