/*
 * Plays the bosses' part of a turn in a fixed order: bosses that are due throw, a new boss may be
 * created, jumps are planned, and the planned jumps then run together. Spawn and CheckMove only
 * fill _moves through Plan, and Move turns each entry into a JumpMoveAbility. The board is
 * searched for bosses once; after that, Spawn and OnDestroyEntity keep the list current. Intervals
 * are measured from the turn numbers stored in each boss.
 */
using Dovudaz.BossStrategy;

namespace Dovudaz;

/// <summary>Step of a turn in which bosses throw, jump and appear.</summary>
public class CheckBossStep(BossMoveStrategy moveStrategy, BossAttackStrategy attackStrategy) : AfterMatchStep(EntityIndex.BOSS_PIECE)
{
    private List<BossPiece>? _bosses; // null until the first turn
    private List<JumpMoveData> _moves = []; // jumps in this turn
    private int _currentTurn = 1;

    public override async Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        // A skipped activation does not advance _currentTurn, so it brings no attack or jump
        // closer.
        if (timePaused || controller.Initializer.BossAttackEntities is null || controller.IsMissionCompleted()) return StepResult.FINISHED;

        _bosses ??= FindBosses(controller);
        _moves.Clear();
        attackStrategy.CalculateTotalThrowCount(controller, _bosses);
        if (_bosses.Count > 0) await Attack(controller, _bosses);
        Spawn(controller, _bosses);
        CheckMove(controller, _bosses);
        if (_moves.Count > 0) await Move(controller);
        // The count rises before ShowAnger, so anger is computed for the coming turn and not for
        // the one just played.
        _currentTurn++;
        ShowAnger(controller, _bosses);
        return StepResult.FINISHED;
    }

    public override void OnDestroyEntity(Tile tile, Entity entity)
    {
        if (entity is BossPiece boss) _bosses?.Remove(boss);
    }

    public override AfterMatchStep CloneFor(IPlayGameController copy)
    {
        var clone = (CheckBossStep)base.CloneFor(copy);
        // The copy needs its own boss objects, found at the same coordinates; with shared ones,
        // its turns would change this session's bosses.
        clone._bosses = _bosses?.ConvertAll(boss => (BossPiece)copy.GetTile(boss.X, boss.Y)!.GetEntity(Layer.BOSS)!);
        clone._moves = [];
        return clone;
    }

    protected virtual Task Attack(IPlayGameController controller, IReadOnlyList<BossPiece> bosses)
    {
        var interval = SettingOf(controller).AbilityInterval;
        List<Task> throws = [];
        foreach (var boss in bosses)
        {
            if (!IsTimeToAttack(boss, interval)) continue;

            // The interval restarts even if the strategy returns no ability, so the boss waits
            // again before its next try.
            boss.LastAttackTurn = _currentTurn;
            if (attackStrategy.CreateAbilityOnBeforeJump(controller, boss) is { } ability)
                throws.Add(ability.Run(controller, [controller.GetTile(boss.X, boss.Y)!]));
        }

        return Task.WhenAll(throws);
    }

    protected virtual void Spawn(IPlayGameController controller, List<BossPiece> bosses)
    {
        var isSpawnAllowed = SettingOf(controller).SpawnEvenIfNotInMission || controller.Missions.Exists(goal => goal?.MissionEntity is BossPiece);
        if (!isSpawnAllowed || !controller.Initializer.EntityTemplates.TryGetValue(EntityIndex.BOSS_PIECE, out var template)) return;
        if (controller.GetSpawnPieceGlobalSetting(template) is not { } spawning || !spawning.CanSpawn(controller)) return;

        var boss = (BossPiece)spawning.Parameter.CreatorEntity!.CloneInGame(controller);
        // Without a place for the boss, nothing is counted as a spawn and the list stays
        // unchanged.
        if (moveStrategy.CreateMoveData(controller, boss, bosses) is not { } entry) return;

        spawning.AddSpawnCount();
        Plan(boss, entry);
        bosses.Add(boss);
    }

    /// <summary>Plans this turn's jumps. Removes each boss that will jump from the board; the jump adds it again.</summary>
    protected virtual void CheckMove(IPlayGameController controller, IReadOnlyList<BossPiece> bosses)
    {
        var interval = SettingOf(controller).MoveInterval;
        foreach (var boss in bosses)
        {
            // The flag spares a boss one check. Spawn has already planned this turn's arrival, and
            // a second entry would move the same boss twice.
            if (boss.JustCreated)
            {
                boss.JustCreated = false;
                continue;
            }

            if (_currentTurn - boss.LastMoveTurn <= interval) continue;

            var bossTiles = boss.GetTiles(controller);
            // The boss is taken off first, so its own tiles do not hold it while the strategy
            // searches. If no jump is found, it goes back to the same tiles.
            foreach (var tile in bossTiles) tile.RemoveEntity(boss);
            if (moveStrategy.CreateMoveData(controller, boss, bosses) is { } jump) Plan(boss, jump);
            else foreach (var tile in bossTiles) tile.AddOrUpdateEntity(boss);
        }
    }

    protected virtual Task Move(IPlayGameController controller) => Task.WhenAll(_moves.ConvertAll(jump =>
    {
        ((BossPiece)jump.TargetEntity).LastMoveTurn = _currentTurn;
        var onJump = attackStrategy.CreateAbilityOnJumpTiles(controller, jump);
        var onLand = attackStrategy.CreateAbilityOnLandTiles(controller, jump);
        return new JumpMoveAbility(jump, onJump, onLand, abilityView: null).Run(controller, []);
    }));

    /// <summary>
    /// With interval 2 and a last attack in turn 3, turns 4 and 5 give 1 and 2, which is not
    /// enough. Turn 6 gives 3, so the boss attacks in every third turn at most.
    /// </summary>
    private bool IsTimeToAttack(BossPiece boss, int interval) => _currentTurn - boss.LastAttackTurn > interval;

    /// <summary>Shows players which bosses will attack next.</summary>
    private void ShowAnger(IPlayGameController controller, IReadOnlyList<BossPiece> bosses)
    {
        var interval = SettingOf(controller).AbilityInterval;
        foreach (var boss in bosses)
        {
            if (boss.IsAngry == IsTimeToAttack(boss, interval)) continue;

            boss.IsAngry = !boss.IsAngry;
            controller.OnChangeEntity(controller.GetTile(boss.X, boss.Y)!, boss);
        }
    }

    private void Plan(BossPiece boss, JumpMoveData jump)
    {
        // The pivot changes during planning, before the jump runs, so strategy calls for later
        // bosses in this turn receive this boss with its new pivot.
        boss.SetPivot(jump.ToTile);
        if (jump.NewMoveDirection != Direction.NONE) boss.Direction = jump.NewMoveDirection;
        _moves.Add(jump);
    }

    private static List<BossPiece> FindBosses(IPlayGameController controller) =>
        [.. controller.Tiles.Select(tile => tile.GetEntity(Layer.BOSS)).OfType<BossPiece>().Distinct()];

    private static BossGlobalSettingParameter SettingOf(IPlayGameController controller) =>
        controller.GetGlobalSetting<BossGlobalSetting>(GlobalSettingIndex.BOSS)!.Parameter;
}
