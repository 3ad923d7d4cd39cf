namespace Dovudaz.View;

// Methods called for events of the entity. Derived views override them to show an animation; most do nothing by default.
public abstract partial class EntityView
{
    /// <summary>The look of neighbors on the same layer depends on this entity.</summary>
    public virtual bool ChangesNeighbors => false;

    /// <summary>Shows the piece falling from above the board to its tile, where it already is.</summary>
    /// <param name="height">Height of the fall in board units.</param>
    /// <param name="delay">Seconds before the piece starts to fall.</param>
    public virtual void FallIn(float height, float delay) { }

    public virtual Task OnHit(PlayGameView view, Tile tile, Entity entity, HitType hitType) => Task.CompletedTask;

    /// <summary>Moves the piece to the center of the match (<paramref name="end"/>), where the special piece appears.</summary>
    public virtual void OnMatch(PlayGameView view, Tile start, Tile end) { }

    /// <summary>Called when the player touched the piece in a game without swaps, and it matches no neighbor.</summary>
    public virtual void OnMatchFailed(Tile tile) { }

    public virtual Task OnMakeEntity(Tile tile, Entity entity, MakeEntityReason reason) => Enlarge();

    public virtual Task OnDestroyEntity(PlayGameView view, bool ignoreEffect) => Task.CompletedTask;

    /// <summary>Flies to a goal. Called on a copy that was created for the flight.</summary>
    public virtual Task OnAchieveMission(PlayGameView view, Vector2 goalPosition, Tile? tile, Entity? removedEntity) =>
        Thing.SlideToWorld(Goal ?? (() => goalPosition), 1).Ended;

    public virtual Task OnCollectEntity(Tile startTile, Entity entity, Tile endTile, int displayDurability) => Task.CompletedTask;

    public virtual Task OnMissionCompleted() => Task.CompletedTask;

    public virtual void OnMakeOtherEntity(Tile tile, Entity entity) { }

    /// <summary>Called when any entity on the board has changed its color.</summary>
    /// <param name="tile">Tile of the changed entity.</param>
    public virtual void OnChangeColor(Tile tile, Entity changedEntity) { }

    public virtual void OnDestroyOtherEntity(Tile tile, Entity entity) { }

    /// <summary>Called when the entity throws a new piece onto the board.</summary>
    /// <param name="target">Position where the piece lands.</param>
    /// <returns>Task that ends when the piece lands. Null if the view has no animation of its own.</returns>
    public virtual Task? OnThrow(Vector2 target) => null;

    public virtual void OnCreateEntityInCreator() { }

    public virtual void OnStartMoveCamera() { }

    public virtual void OnEndMoveCamera() { }

    public virtual void OnMoveFollower(Tile tile, Tile nextTile) { }

    public virtual Task OnBeforeMoveClimber(Tile tile, Tile nextTile) => Task.CompletedTask;

    /// <summary>Moves the piece to another tile without falling: it slides to an adjacent tile, and reappears on a distant one.</summary>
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
