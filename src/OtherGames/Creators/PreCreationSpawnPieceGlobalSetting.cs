namespace Dovudaz;

/// <summary>Spawn limits that also count the pieces that creators have prepared but not dropped yet.</summary>
public class PreCreationSpawnPieceGlobalSetting(IGameInitializer initializer, Entity? entity) : SpawnPieceGlobalSetting(initializer, entity)
{
    protected override int GetEntityCount(IPlayGameController controller, Entity entity) => base.GetEntityCount(controller, entity)
        + controller.Tiles.Sum(tile => tile.GetEntity<PreCreationCreator>()?.GetPreCreatedEntityCount(entity) ?? 0);
}
