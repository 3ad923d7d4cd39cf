namespace Dovudaz;

/// <summary>Counts the pieces that creators have made ahead as if they lay on the board.</summary>
public class PreCreationSpawnPieceGlobalSetting(IGameInitializer initializer, Entity? entity) : SpawnPieceGlobalSetting(initializer, entity)
{
    protected override int GetEntityCount(IPlayGameController controller, Entity entity) => base.GetEntityCount(controller, entity)
        + controller.Tiles.Sum(tile => tile.GetEntity<PreCreationCreator>()?.GetPreCreatedEntityCount(entity) ?? 0);
}
