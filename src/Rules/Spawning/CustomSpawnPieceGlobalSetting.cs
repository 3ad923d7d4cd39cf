namespace Dovudaz;

/// <summary>Spawning depends only on the number of pieces and turns, not on chance.</summary>
public class CustomSpawnPieceGlobalSetting(IGameInitializer initializer, Entity creatorEntity)
    : SpawnPieceGlobalSetting(initializer, creatorEntity)
{
    protected override int GetEntityCount(IPlayGameController controller, Entity entity) => controller.GetEntityCount(entity);

    protected override bool HasChance(IPlayGameController controller, int count) => true;
}
