namespace Dovudaz;

/// <summary>A level as it was drawn: nothing on it is in play yet.</summary>
public class EditGameController(IGameInitializer initializer) : GameController(initializer), IEditGameController
{
    public string? Description { get; set; }

    public override void OnUpdateTile(Tile tile)
    {
    }

    public override void OnChangeEntity(Tile tile, Entity entity)
    {
    }

    public override void OnAddEntity(Tile origin, Tile extra, Entity entity)
    {
    }

    public override void SendCreateEntity(Tile tile, Entity createdEntity, bool isLoading, bool ignoreMission)
    {
    }

    /// <summary>What lies on several tiles leaves them all.</summary>
    public override Task SendDestroyEntity(Tile tile, Entity destroyedEntity, bool ignoreMission, bool ignoreEffect, HitType hitType)
    {
        foreach (var other in Tiles)
        {
            if (other.RemoveEntity(destroyedEntity)) other.ValidatePiece(destroyedEntity.Layer);
        }

        return Task.CompletedTask;
    }

    protected override void OnLoadStarted()
    {
    }

    protected override void OnLoadCompleted()
    {
    }

    protected override void OnCreateTile(Tile tile)
    {
    }
}
