using Custom;

namespace Dovudaz.View;

// Events of entities: matches, hits, abilities, creation, changes and removal.
public partial class PlayGameView
{
    /// <summary>Moves the matched pieces to the selected tile if there are at least <see cref="IGameInitializer.MinimumViewMatchEventCount"/>.</summary>
    public virtual void OnMatch(Tile selectedTile, IReadOnlyList<Tile> matchedTiles)
    {
        if (matchedTiles.Count < Controller.Initializer.MinimumViewMatchEventCount) return;
        foreach (var tile in matchedTiles.Append(selectedTile))
        {
            var views = ViewsOn(tile);
            if (Array.Exists(views, view => view.Entity.PreventSwap())) continue; // a lock holds this piece, and the match only opens the lock
            foreach (var view in views)
                if (view.Entity.CanMove()) view.OnMatch(this, tile, selectedTile);
        }
    }

    public virtual void OnMatchFailed(Tile tile)
    {
        foreach (var view in ViewsOn(tile)) view.OnMatchFailed(tile);
    }

    public Task OnHitEntity(Tile tile, Entity entity, HitType hitType)
    {
        if (GetTileView(tile)?.GetEntityView(entity) is not { } view) return Task.CompletedTask;
        if (view.ChangesNeighbors) SendUpdateToAdjacentEntityView(tile, entity.Layer);
        return view.OnHit(this, tile, entity, hitType);
    }

    public virtual Task OnPrepareAbility(Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles, Action<Tile> onTileComplete) =>
        AbilityHandlers.Show(new(this, ability, targetTiles ?? [], [.. affectedTiles], onTileComplete));

    // Creation, changes and removal of entities

    public override async Task OnDestroyEntity(Tile tile, Entity entity, bool ignoreEffect)
    {
        if (GetTileView(tile) is not { } tileView || tileView.GetEntityView(entity) is not { } view) return;
        foreach (var other in ViewsOn(tile))
            if (other != view) other.OnDestroyOtherEntity(tile, entity);
        try
        {
            await view.OnDestroyEntity(this, ignoreEffect || !Controller.IsInsideCurrentCamera(tile));
        }
        finally
        {
            tileView.DestroyEntityView(view);
        }
    }

    public virtual Task OnMakeEntity(Tile parentTile, Entity? madeEntity, MakeEntityReason reason)
    {
        if (madeEntity is null || GetTileView(parentTile)?.GetEntityView(madeEntity) is not { } view) return Task.CompletedTask;
        // a panel that creates special pieces reports its piece again in every turn, but only a new piece grows
        if (reason == MakeEntityReason.SPECIAL_PIECE_CREATOR_PANEL && !view.IsNew) return Task.CompletedTask;
        foreach (var other in ViewsOn(parentTile))
            if (other != view) other.OnMakeOtherEntity(parentTile, madeEntity);
        return view.OnMakeEntity(parentTile, madeEntity, reason);
    }

    public virtual Task OnConvert(Tile tile, Entity entity, Entity? previousEntity) => Replace(tile, entity, previousEntity);

    public virtual Task OnCreateBooster(Tile tile, Entity entity, Entity? previousEntity, CreateBoosterReason reason) =>
        Replace(tile, entity, previousEntity);

    public virtual Task OnChangeColor(Tile tile, Entity changedEntity)
    {
        OnUpdateEntity(tile, changedEntity);
        foreach (var view in EntityViews.ToArray()) view.OnChangeColor(tile, changedEntity);
        return Wait.Seconds(SlideSeconds, WhileLive);
    }

    public Task OnHideEntities(Tile tile, HideReason reason) => GetTileView(tile)?.HideEntityViews(reason) ?? Task.CompletedTask;

    public Task OnRestoreHideEntities(Tile tile, HideReason reason) => GetTileView(tile)?.RestoreHideEntityViews(reason) ?? Task.CompletedTask;

    public void OnCreateEntityInCreator(Tile tile, Entity creator) => GetTileView(tile)?.GetEntityView(creator)?.OnCreateEntityInCreator();

    public void OnPreCreateEntity(Tile parentTile, Tile dropToTile, Entity entity, int order) =>
        GetTileView(parentTile)?.OnPreCreateEntity(dropToTile, entity, order);

    private Task Replace(Tile tile, Entity entity, Entity? previousEntity)
    {
        if (GetTileView(tile) is not { } tileView) return Task.CompletedTask;
        if (previousEntity is not null && tileView.GetEntityView(previousEntity) is { } previous) tileView.DestroyEntityView(previous);
        foreach (var other in ViewsOn(tile))
            if (other.Entity != entity) other.OnMakeOtherEntity(tile, entity);
        return tileView.GetEntityView(entity)?.Enlarge() ?? Task.CompletedTask;
    }
}
