namespace Dovudaz;

// What happens to an entity. The defaults do nothing.
public abstract partial class Entity
{
    /// <summary>Once, when the tiles of a loaded level are linked.</summary>
    public virtual void OnCreateAfterLoad(IGameController controller, Tile tile)
    {
    }

    /// <summary>After a level was loaded, and each time the entity is set on a tile.</summary>
    public virtual void InitializeAfterCreateEntity(IGameController controller, Tile tile)
    {
    }

    /// <summary>Called for every entity on the board when a play session has loaded it.</summary>
    public virtual void InitializeAfterCreateEntityInGame(IPlayGameController controller, Tile tile)
    {
    }

    /// <summary>Right after play made the entity, before it has a tile: here it draws what is still open.</summary>
    public virtual void OnCreateInGame(IPlayGameController controller)
    {
        if (this is IColor colored && (colored.Color == ColorIndex.RANDOM || colored.Color == ColorIndex.ALL))
            colored.Color = controller.CalculateRandomColor();
    }

    /// <summary>When play has set the entity on a tile.</summary>
    public virtual void OnCreateInGame(IPlayGameController controller, Tile tile)
    {
    }

    public virtual HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        HitResult.NONE;

    /// <summary>A hit on the neighbour <paramref name="caller"/> splashes over. One that harms the kind is like a direct hit.</summary>
    public virtual HitResult SplashHit(IPlayGameController controller, Tile caller, HitType hitType, Entity? hitEntity,
        Tile parentTile, Ability? hitAbility) =>
        CanSplashHitByHitType(hitType) ? Hit(controller, parentTile, hitType, hitAbility) : HitResult.NONE;

    /// <summary>Before the entity's ability is asked and run: the place to give it one.</summary>
    public virtual void OnBeforeDestroy(IPlayGameController controller)
    {
    }

    /// <summary>
    /// Some entity was destroyed; true: destroy me too. Only kinds with <see cref="Nature.HearsOfDestruction"/> are asked.
    /// </summary>
    public virtual bool OnDestroyEntity(IPlayGameController controller, Tile parentTile, Tile destroyedEntityTile,
        Entity destroyedEntity) => false;

    /// <summary>What leaves the tile towards <paramref name="dropToTile"/>; a creator makes it.</summary>
    public virtual Entity? GetOrCreateCanMoveEntity(IPlayGameController controller, Tile parentTile, Tile dropToTile,
        bool canSpawnByGlobalSetting) => CanMove() ? this : null;

    public virtual void OnSwapped(Tile current)
    {
    }

    public virtual void OnMoved(IPlayGameController controller, Tile fromTile, Tile toTile)
    {
    }

    /// <summary>Back on the tile on which it was hidden.</summary>
    public virtual void OnRestore(IPlayGameController controller, Tile parentTile)
    {
    }

    public virtual void OnAchieveMission(Mission mission)
    {
    }
}
