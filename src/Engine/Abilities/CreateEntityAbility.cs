namespace Dovudaz;

/// <summary>Creates an entity on the target tile.</summary>
public class CreateEntityAbility(Entity createdEntity) : Ability
{
    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => true;

    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        TileOnActivated = targets[0];
        targets[0].Create(controller, createdEntity);
        return Task.CompletedTask;
    }
}

/// <summary>Like <see cref="CreateEntityAbility"/>, but locks the tile until the view has shown the new entity.</summary>
public class CreateEntityAbilityWithDelay(Entity createdEntity) : Ability
{
    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => true;

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        var tile = targets[0];
        TileOnActivated = tile;
        var entity = tile.Create(controller, createdEntity);
        tile.Lock();
        if (controller.View is { } view) await view.OnMakeEntity(tile, entity, MakeEntityReason.CREATE);
        tile.Unlock();
    }
}
