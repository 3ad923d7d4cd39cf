namespace Dovudaz;

/// <summary>Spawns by count and turn alone: chance has no part in it.</summary>
public class CustomSpawnPieceGlobalSetting(IGameInitializer initializer, Entity creatorEntity)
    : SpawnPieceGlobalSetting(initializer, creatorEntity)
{
    protected override int GetEntityCount(IPlayGameController controller, Entity entity) => controller.GetEntityCount(entity);

    protected override bool HasChance(IPlayGameController controller, int count) => true;
}
