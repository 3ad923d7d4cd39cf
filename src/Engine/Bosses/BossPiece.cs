namespace Dovudaz;

/// <summary>
/// A boss, which covers the pieces below it. It attacks and moves every few turns: <see cref="BossGlobalSetting"/> sets how
/// often, and <c>CheckBossStep</c> does it.
/// </summary>
public class BossPiece : EntityWithRect<BossParameter>, IDurability, IColor, IDirection
{
    private const EntityRules BossRules = EntityRules.PreventMatch | EntityRules.PreventSwap | EntityRules.PreventSpread | EntityRules.PreventGrow
        | EntityRules.PreventMoveOnConveyor | EntityRules.PreventSendSplashHit | EntityRules.RefusePiece;

    public BossPiece(ColorIndex color, int width, int height)
        : base(EntityIndex.BOSS_PIECE, Layer.BOSS, new() { Color = color, Width = width, Height = height }, BossRules, HitTypes.MatchOrRainbow)
    {
    }

    public int Durability
    {
        get => Parameter.Durability;
        set => Parameter.Durability = value;
    }

    public ColorIndex Color
    {
        get => Parameter.Color;
        set => Parameter.Color = value;
    }

    /// <summary>The direction in which the boss moves.</summary>
    public Direction Direction
    {
        get => Parameter.Direction;
        set => Parameter.Direction = value;
    }

    /// <summary>Turn of the last attack, as counted by <c>CheckBossStep</c>.</summary>
    public int LastAttackTurn { get; set; }

    /// <summary>Turn of the last move, as counted by <c>CheckBossStep</c>.</summary>
    public int LastMoveTurn { get; set; }

    /// <summary>The boss will attack after the player's next move.</summary>
    public bool IsAngry { get; set; }

    /// <summary>The boss was created during play and skips its first move.</summary>
    public bool JustCreated { get; set; }

    protected override IReadOnlyList<WheelEdit> WheelEdits => [new('b', "Direction", _ => Direction = Direction.NextClockwise())];

    public override ColorIndex GetColor() => Color;

    public override void OnCreateAfterLoad(IGameController controller, Tile tile)
    {
        base.OnCreateAfterLoad(controller, tile);
        if (SettingOf(controller) is { } setting) Durability = setting.Parameter.Health;
    }

    public override void InitializeAfterCreateEntity(IGameController controller, Tile tile)
    {
        base.InitializeAfterCreateEntity(controller, tile);
        if (controller is not IPlayGameController session || !tile.IsRootInRect(this) || !tile.HasEntity(this)) return;

        var covered = this.GetTiles(controller);
        foreach (var other in covered)
        {
            foreach (var entity in other.Entities.ToArray())
            {
                if (entity != this) controller.OnChangeEntity(other, entity);
            }
        }

        new HideOrRestoreAbility(covered, isHide: true, HideReason.BOSS_MOVE).Run(session, []).Forget();
    }

    public override void OnCreateInGame(IPlayGameController controller)
    {
        JustCreated = true;
        if (SettingOf(controller) is not { } setting) return;

        Durability = setting.Parameter.Health;
        Color = setting.SpawnColor;
        Direction = setting.Parameter.SpawnDirection;
    }

    /// <summary>Takes one hit for every covered tile that an ability reaches.</summary>
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        MatchState is MatchState.READY or MatchState.HIT ? CheckHit(controller, hitAbility) : HitResult.NONE;

    public override HitResult SplashHit(IPlayGameController controller, Tile caller, HitType hitType, Entity? hitEntity,
        Tile parentTile, Ability? hitAbility) =>
        CanSplashHitByHitType(hitType) && MatchState == MatchState.READY ? CheckHit(controller, hitAbility: null) : HitResult.NONE;

    public override int CompareTo(Entity? other) =>
        other is not BossPiece boss ? -1
        : boss.DisplayType != DisplayType ? DisplayType - boss.DisplayType
        : Color.Value - boss.Color.Value;

    /// <summary>Reduces the durability. The last hit brings the covered entities back.</summary>
    protected virtual HitResult CheckHit(IPlayGameController controller, Ability? hitAbility)
    {
        if (Durability < 1) return HitResult.NONE;
        if (--Durability > 0) return new(Changed: true, Destroyed: false, PreventHit: true);

        Ability = new HideOrRestoreAbility(this.GetTiles(controller), isHide: false, HideReason.BOSS_MOVE);
        return new(Changed: true, Destroyed: true, PreventHit: true);
    }

    private static BossGlobalSetting? SettingOf(IGameController controller) =>
        controller.GetGlobalSetting<BossGlobalSetting>(GlobalSettingIndex.BOSS);
}
