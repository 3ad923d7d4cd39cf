namespace Dovudaz.BossStrategy;

/// <summary>Rules for what bosses throw onto the board, and how much.</summary>
public class BossAttackStrategy
{
    private int _remainThrowCountInThisTurn; // number of entities that all bosses together may still throw

    /// <summary>Creates the ability with which a boss throws entities. Returns null if nothing is left to throw in this turn.</summary>
    public virtual Ability? CreateAbilityOnBeforeJump(IPlayGameController controller, BossPiece boss) => CreateThrowAbility(controller, boss);

    /// <summary>Creates an ability that runs on the tiles a boss leaves.</summary>
    public virtual Ability? CreateAbilityOnJumpTiles(IPlayGameController controller, JumpMoveData data) => null;

    /// <summary>Creates an ability that runs on the tiles a boss lands on.</summary>
    public virtual Ability? CreateAbilityOnLandTiles(IPlayGameController controller, JumpMoveData data) => null;

    /// <summary>Calculates how many entities all bosses may throw in this turn. Called before the first throw.</summary>
    public virtual void CalculateTotalThrowCount(IPlayGameController controller, IReadOnlyList<BossPiece> bosses)
    {
        var setting = SettingOf(controller);
        var thrown = CreateThrownEntity(controller);
        var presentCount = controller.Tiles.Count(tile =>
            tile.HasEntity(thrown.Index) || tile.HideEntities.Any(entity => entity.Index == thrown.Index));
        var count = Math.Min(setting.AbilityTargetTileCount * bosses.Count, setting.MaxAttackEntityOnScreen - presentCount);
        foreach (var goal in controller.Missions)
        {
            if (goal is DestroyEntityMission or HitEntityMission && goal.MissionEntity.CompareTo(thrown) == 0)
                count = Math.Min(count, goal.GetRemainCount(controller) - presentCount);
        }

        _remainThrowCountInThisTurn = count;
    }

    /// <exception cref="InvalidOperationException">The game doesn't define the entity that its bosses throw.</exception>
    public static void ValidateData(IPlayGameController controller)
    {
        var attacks = controller.Initializer.BossAttackEntities ?? throw new InvalidOperationException("Initializer.BossAttackEntities == null");
        var index = SettingOf(controller).AttackEntityIndex;
        if (index >= attacks.Count)
            throw new InvalidOperationException($"attackEntityIndex={index}, Initializer.BossAttackEntities.Count={attacks.Count}");
    }

    protected virtual Ability? CreateThrowAbility(IPlayGameController controller, BossPiece boss)
    {
        var thrown = CreateThrownEntity(controller);
        if (thrown is IColor colored && colored.Color == ColorIndex.RANDOM) colored.Color = controller.CalculateRandomColor();
        if (thrown is LinePiece line && line.LineDirection == LineDirection.RANDOM)
            line.LineDirection = controller.Random.Next(0, 2) == 0 ? LineDirection.HORIZONTAL : LineDirection.VERTICAL;
        if (_remainThrowCountInThisTurn < 1) return null;

        var count = Math.Min(_remainThrowCountInThisTurn, SettingOf(controller).AbilityTargetTileCount);
        _remainThrowCountInThisTurn -= count;
        return new SpreadPieceNearbyAbility(count, thrown, ignoreTiles: null, timeOut: 0);
    }

    private static Entity CreateThrownEntity(IPlayGameController controller)
    {
        ValidateData(controller);
        return controller.Initializer.BossAttackEntities![SettingOf(controller).AttackEntityIndex].Entity.Clone();
    }

    private static BossGlobalSettingParameter SettingOf(IPlayGameController controller) =>
        controller.GetGlobalSetting<BossGlobalSetting>(GlobalSettingIndex.BOSS)!.Parameter;
}
