namespace Dovudaz;

// Methods that are called when something happens to the entity. By default, most of them do nothing.
public abstract partial class Entity
{
    /// <summary>Called once, when the tiles of a loaded level have been linked.</summary>
    public virtual void OnCreateAfterLoad(IGameController controller, Tile tile)
    {
    }

    /// <summary>Called after a level was loaded, and each time the entity is placed on a tile.</summary>
    public virtual void InitializeAfterCreateEntity(IGameController controller, Tile tile)
    {
    }

    /// <summary>Called for every entity on the board when a play session has loaded it.</summary>
    public virtual void InitializeAfterCreateEntityInGame(IPlayGameController controller, Tile tile)
    {
    }

    /// <summary>Called when play has created the entity, before it is placed on a tile. Chooses random properties such as the color.</summary>
    public virtual void OnCreateInGame(IPlayGameController controller)
    {
        if (this is IColor colored && (colored.Color == ColorIndex.RANDOM || colored.Color == ColorIndex.ALL))
            colored.Color = controller.CalculateRandomColor();
    }

    /// <summary>Called when play has placed the entity on a tile.</summary>
    public virtual void OnCreateInGame(IPlayGameController controller, Tile tile)
    {
    }

    public virtual HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        HitResult.NONE;

    /// <summary>Called when the adjacent tile <paramref name="caller"/> was hit. If such hits harm this kind of entity, they count as direct hits.</summary>
    public virtual HitResult SplashHit(IPlayGameController controller, Tile caller, HitType hitType, Entity? hitEntity,
        Tile parentTile, Ability? hitAbility) =>
        CanSplashHitByHitType(hitType) ? Hit(controller, parentTile, hitType, hitAbility) : HitResult.NONE;

    /// <summary>Called before the entity's ability is read and run, so that kinds can set it here.</summary>
    public virtual void OnBeforeDestroy(IPlayGameController controller)
    {
    }

    /// <summary>
    /// Called when another entity was destroyed anywhere on the board. Return true to destroy this one as well. Only kinds with
    /// <see cref="EntityRules.NotifiedOfDestruction"/> are notified.
    /// </summary>
    public virtual bool OnDestroyEntity(IPlayGameController controller, Tile parentTile, Tile destroyedEntityTile,
        Entity destroyedEntity) => false;

    /// <summary>Returns the entity that moves from this tile to <paramref name="dropToTile"/>. Creators create a new one.</summary>
    public virtual Entity? GetOrCreateCanMoveEntity(IPlayGameController controller, Tile parentTile, Tile dropToTile,
        bool canSpawnByGlobalSetting) => CanMove() ? this : null;

    public virtual void OnSwapped(Tile current)
    {
    }

    public virtual void OnMoved(IPlayGameController controller, Tile fromTile, Tile toTile)
    {
    }

    /// <summary>Called when the entity is back on the tile on which it was hidden.</summary>
    public virtual void OnRestore(IPlayGameController controller, Tile parentTile)
    {
    }

    public virtual void OnAchieveMission(Mission mission)
    {
    }
}
