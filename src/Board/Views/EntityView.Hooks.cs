namespace Dovudaz.View;

// What happens to the entity. Views override what they show of it; most defaults show nothing.
public abstract partial class EntityView
{
    /// <summary>Whether neighbours on the same layer look different with this one beside them.</summary>
    public virtual bool ChangesNeighbours => false;

    /// <summary>Is seen to come from above the board to the place where it lies already.</summary>
    /// <param name="height">Board units.</param>
    /// <param name="delay">Seconds for which nothing is seen of it.</param>
    public virtual void RainIn(float height, float delay) { }

    public virtual Task OnHit(PlayGameView view, Tile tile, Entity entity, HitType hitType) => Task.CompletedTask;

    /// <summary>Gathers in the tile of a match.</summary>
    public virtual void OnMatch(PlayGameView view, Tile start, Tile end) { }

    /// <summary>It was touched, and matches with nothing beside it.</summary>
    public virtual void OnMatchFailed(Tile tile) { }

    public virtual Task OnMakeEntity(Tile tile, Entity entity, MakeEntityReason reason) => Enlarge();

    public virtual Task OnDestroyEntity(PlayGameView view, bool ignoreEffect) => Task.CompletedTask;

    /// <summary>Flies to a goal: this is a copy on the way there.</summary>
    public virtual Task OnAchieveMission(PlayGameView view, Vector2 goalPosition, Tile? tile, Entity? removedEntity) =>
        Thing.SlideToWorld(Goal ?? (() => goalPosition), 1).Ended;

    public virtual Task OnCollectEntity(Tile startTile, Entity entity, Tile endTile, int displayDurability) => Task.CompletedTask;

    public virtual Task OnMissionCompleted() => Task.CompletedTask;

    public virtual void OnMakeOtherEntity(Tile tile, Entity entity) { }

    /// <summary>Something on the board has got another colour.</summary>
    /// <param name="tile">The tile on which that lies.</param>
    public virtual void OnChangeColor(Tile tile, Entity changedEntity) { }

    public virtual void OnDestroyOtherEntity(Tile tile, Entity entity) { }

    /// <summary>It throws something onto the board.</summary>
    /// <param name="target">The place where that lands.</param>
    /// <returns>Ends when it lands; null where it flies as it is.</returns>
    public virtual Task? OnThrow(Vector2 target) => null;

    public virtual void OnCreateEntityInCreator() { }

    public virtual void OnStartMoveCamera() { }

    public virtual void OnEndMoveCamera() { }

    public virtual void OnMoveFollower(Tile tile, Tile nextTile) { }

    public virtual Task OnBeforeMoveClimber(Tile tile, Tile nextTile) => Task.CompletedTask;

    /// <summary>Taken to another tile without falling: it slides next door and appears anew farther away.</summary>
    public virtual Task OnMoveEntity(Tile fromTile, Tile toTile) =>
        Tile.IsAdjacent(fromTile, toTile) ? SlideHome(GrowSeconds).Ended : Enlarge();

    public virtual void OnEndMoveEntity(Tile fromTile, Tile toTile) { }

    public virtual async Task OnHide(HideReason reason)
    {
        await Shrink();
        Thing.Active = false;
    }

    public virtual Task OnRestore(HideReason reason)
    {
        Thing.Active = true;
        return Enlarge();
    }
}
