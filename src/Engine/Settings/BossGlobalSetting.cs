namespace Dovudaz;

/// <summary>How the level's boss moves and attacks.</summary>
public class BossGlobalSetting(IGameInitializer initializer) : GlobalSettingWithParameter<BossGlobalSettingParameter>(
    GlobalSettingIndex.BOSS, initializer, new()
    {
        Health = 10,
        SpawnDirection = Direction.LEFT,
        AbilityInterval = 3,
        AbilityTargetTileCount = 3,
        AttackEntityIndex = (int)EntityIndex.RAINBOW_PIECE,
        MaxAttackEntityOnScreen = 10,
        MoveTiles = 3,
        DirectionChangeProbability = 50,
    })
{
    public ColorIndex SpawnColor { get; protected set; } = ColorIndex.NO_COLOR;

    public override void AfterInitialize(IGameController controller)
    {
        if (!Parameter.SpawnDirection.IsStraight()) Parameter.SpawnDirection = Direction.LEFT;
        foreach (var tile in controller.Tiles)
        {
            if (tile.GetEntity(EntityIndex.BOSS_PIECE) is { } boss) SpawnColor = boss.GetColor();
        }
    }
}
