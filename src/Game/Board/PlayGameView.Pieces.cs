using Custom;

namespace Dovudaz.View;

// What happens on the board. Views change their tiles at once; the tasks end when the picture has caught up with the board.
public partial class PlayGameView
{
    private const float SlideSeconds = 0.3f;
    private const float HitDelay = 0.06f; // for each tile along a line

    // Pieces on their way

    public virtual Task OnSwap(Tile from, Tile to, SwapReason reason)
    {
        if (GetTileView(from) is not { } first || GetTileView(to) is not { } second) return Task.CompletedTask;
        var (toSecond, toFirst) = (first.GetCanMoveEntityViews(), second.GetCanMoveEntityViews());
        Hand(toSecond, first, second);
        Hand(toFirst, second, first);
        return Task.WhenAll(
        [
            .. toSecond.Select(view => view.Move(this, from, to, MovingReason.SWAP)),
            .. toFirst.Select(view => view.Move(this, to, from, MovingReason.SWAP)),
        ]);
    }

    public virtual Task OnMove(Tile start, Tile end)
    {
        if (GetTileView(start) is not { } first || GetTileView(end) is not { } second) return Task.CompletedTask;
        foreach (var view in first.GetCanMoveEntityViews())
        {
            if (view.Entity is IRect rect) RelocateRectEntityView(rect, view, end);
            else Hand([view], first, second);
        }

        second.CreateMissingEntityViews(first);
        return All(second.GetCanMoveEntityViews(), view => view.Move(this, start, end, MovingReason.MOVE));
    }

    public virtual async Task OnMoveEntities(Tile fromTile, Tile toTile, List<Entity> moveEntities)
    {
        if (GetTileView(fromTile) is not { } first || GetTileView(toTile) is not { } second) return;
        var moved = first.DetachEntityViews(moveEntities);
        foreach (var view in moved) second.AddEntityView(view, keepPlace: true);
        await All(moved, view => view.OnMoveEntity(fromTile, toTile));
        foreach (var view in moved) view.OnEndMoveEntity(fromTile, toTile);
    }

    public Task OnConveyor(List<Tile[]> tileArrList)
    {
        List<Task> moves = [];
        foreach (var line in tileArrList)
        {
            var carried = Array.ConvertAll(line, tile => GetTileView(tile)!.EntityViews.Where(view => view.Entity.CanMoveOnConveyor()).ToList());
            for (var i = 0; i < line.Length; i++)
            {
                var from = (i + 1) % line.Length;
                Hand(carried[from], GetTileView(line[from])!, GetTileView(line[i])!, keepPlace: false);
                foreach (var view in carried[from])
                {
                    view.Thing.Position = GetTilePosition(line[from]) - GetTilePosition(line[i]);
                    moves.Add(view.Conveyor(this, line[from], line[i]));
                }
            }

            foreach (var tile in line)
                if (tile.GetEntity(Layer.CONVEYOR) is { } belt) OnUpdateEntity(tile, belt);
        }

        return Task.WhenAll(moves);
    }

    public virtual async Task OnMerge(IReadOnlyList<Tile> origins, Tile dest, MergeCondition mergeCondition)
    {
        if (mergeCondition.SwapOnMerge && origins is [var only])
        {
            await OnSwap(only, dest, SwapReason.MERGE);
            return;
        }

        await All(
            origins.SelectMany(origin => GetTileView(origin)!.GetCanMoveEntityViews(), (origin, view) => (origin, view)),
            moved => moved.view.Thing.SlideTo(GetTilePosition(dest) - GetTilePosition(moved.origin), SlideSeconds).Ended);
    }

    public virtual Task OnShuffle(List<ShuffleHistory> shuffleHistories, ShuffleReason shuffleReason)
    {
        List<EntityView> all = [];
        foreach (var (from, to, entities, colorChanged) in shuffleHistories)
        {
            if (GetTileView(from) is not { } first || GetTileView(to) is not { } second) continue;
            foreach (var view in first.DetachEntityViews(entities))
            {
                second.AddEntityView(view, keepPlace: true);
                if (colorChanged) view.OnUpdate(to, view.Entity, Layer.END);
                all.Add(view);
            }
        }

        return All(all, view => view.Thing.SlideTo(Vector2.Zero, SlideSeconds).With(Ease.InOutQuad).Ended);
    }

    public virtual async Task OnFlyAway(Tile start, Tile end, ColorIndex color, Ability ability, int order)
    {
        if (Controller.CreateEntity(EntityIndex.FLY_AWAY_PIECE) is not { } rocket) return;
        if (rocket is IColor colored) colored.Color = color;
        var view = CreateFlyingView(rocket, GetTilePosition(start));
        await view.Thing.SlideTo(GetTilePosition(end), 2 * SlideSeconds);
        EndFlight(view);
    }

    public virtual Task OnSpreadPiece(Tile start, Tile[] end, Entity createdEntity, Action<Tile> onTileComplete)
    {
        return All(end, Throw);

        async Task Throw(Tile target)
        {
            var view = CreateFlyingView(createdEntity, GetTilePosition(start));
            _ = view.Thing.ScaleTo(2, 0.55f).With(Ease.Linear).Then(() => view.Thing.ScaleTo(1, 0.15f).With(Ease.Linear));
            await view.Thing.SlideTo(GetTilePosition(target), 0.6f).With(Ease.Linear).After(0.1f);
            EndFlight(view);
            onTileComplete(target);
        }
    }

    public virtual async Task OnCollectEntity(Tile startTile, Entity entity, Tile endTile, Entity collectEntity, int displayDurability, int order)
    {
        var view = CreateFlyingView(entity, GetTilePosition(startTile));
        var last = collectEntity is IRect rect ? new Vector2(rect.Width - 1, rect.Height - 1) * TileSize / 2 : Vector2.Zero;
        await view.Thing.SlideTo(GetTilePosition(endTile) + last, 1).After(order * 0.1f);
        EndFlight(view);
        if (GetTileView(endTile)?.GetEntityView(collectEntity) is { } collector)
            await collector.OnCollectEntity(startTile, entity, endTile, displayDurability);
    }

    public void OnChangeEntity(Tile start, Tile end, Entity entity)
    {
        if (GetTileView(start) is not { } first || first.GetEntityView(entity) is not { } view) return;
        Hand([view], first, GetTileView(end)!, keepPlace: false);
        view.Thing.Position = Vector2.Zero;
    }

    public Task OnBeforeMoveClimber(Tile tile, Tile nextTile) => All(ViewsOn(tile), view => view.OnBeforeMoveClimber(tile, nextTile));

    public void OnMoveFollower(Tile tile, Tile nextTile)
    {
        foreach (var view in ViewsOn(tile)) view.OnMoveFollower(tile, nextTile);
    }

    // Matches, hits and abilities

    /// <summary>The pieces of a larger match gather where it was made.</summary>
    public virtual void OnMatch(Tile selectedTile, IReadOnlyList<Tile> matchedTiles)
    {
        if (matchedTiles.Count < Controller.Initializer.MinimumViewMatchEventCount) return;
        foreach (var tile in matchedTiles.Append(selectedTile))
        {
            if (!tile.CanMakeEntity()) continue;
            foreach (var view in ViewsOn(tile))
                if (view.Entity.CanMove()) view.OnMatch(this, tile, selectedTile);
        }
    }

    public Task OnHitEntity(Tile tile, Entity entity, HitType hitType)
    {
        if (GetTileView(tile)?.GetEntityView(entity) is not { } view) return Task.CompletedTask;
        if (view.ChangesNeighbours) UpdateNeighbours(tile, entity.Layer);
        return view.OnHit(this, tile, entity, hitType);
    }

    /// <summary>Lines and diagonals hit tile after tile, everything else hits at once.</summary>
    public virtual Task OnPrepareAbility(Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles, Action<Tile> onTileComplete)
    {
        var isRay = ability is RemoveLineAbility or RemoveDiagonalCrossAbility;
        if (isRay && targetTiles is [var first, ..]) return All(affectedTiles, HitLater);

        foreach (var tile in affectedTiles.ToArray()) onTileComplete(tile);
        return ability is RainbowBombAbility or RainbowLineAbility ? Wait.Delay(300, WhileLive) : Task.CompletedTask;

        async Task HitLater(Tile tile)
        {
            var distance = Math.Abs(first.X - tile.X) + Math.Abs(first.Y - tile.Y);
            await Wait.Delay((int)(1000 * HitDelay * (distance + 1)), WhileLive);
            onTileComplete(tile);
        }
    }

    // Entities that come, change and go

    public virtual void OnCreateEntity(Tile tile, Entity entity)
    {
        if (GetTileView(tile)?.CreateEntityView(entity).ChangesNeighbours == true) UpdateNeighbours(tile, entity.Layer);
    }

    public virtual void OnUpdateEntity(Tile tile, Entity entity) =>
        GetTileView(tile)?.GetEntityView(entity)?.OnUpdate(tile, entity, Layer.END);

    public void OnAddEntity(Tile origin, Tile extra, Entity entity)
    {
        if (GetTileView(origin)?.GetEntityView(entity) is not { } view || GetTileView(extra) is not { } covered) return;
        if (covered.GetEntityView(entity.Layer) is { } replaced && replaced != view)
        {
            covered.RemoveEntityView(replaced);
            if (!_tileViews.Exists(other => other.EntityViews.Contains(replaced))) replaced.DestroySelf();
        }

        covered.ListEntityView(view);
    }

    public async Task OnDestroyEntity(Tile tile, Entity entity, bool ignoreEffect)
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

    public virtual Task OnMakeEntity(Tile parentTile, Entity? madeEntity, MakeEntityReason reason) =>
        madeEntity is not null && GetTileView(parentTile)?.GetEntityView(madeEntity) is { } view
            ? view.OnMakeEntity(parentTile, madeEntity, reason)
            : Task.CompletedTask;

    public virtual Task OnConvert(Tile tile, Entity entity, Entity? previousEntity) => Replace(tile, entity, previousEntity);

    public virtual Task OnCreateBooster(Tile tile, Entity entity, Entity? previousEntity, CreateBoosterReason reason) =>
        Replace(tile, entity, previousEntity);

    public virtual Task OnChangeColor(Tile tile, Entity changedEntity)
    {
        OnUpdateEntity(tile, changedEntity);
        return Wait.Delay((int)(1000 * SlideSeconds), WhileLive);
    }

    public Task OnHideEntities(Tile tile, HideReason reason) => GetTileView(tile)?.HideEntityViews(reason) ?? Task.CompletedTask;

    public Task OnRestoreHideEntities(Tile tile, HideReason reason) => GetTileView(tile)?.RestoreHideEntityViews(reason) ?? Task.CompletedTask;

    public void OnCreateEntityInCreator(Tile tile, Entity creator) => GetTileView(tile)?.GetEntityView(creator)?.OnCreateEntityInCreator();

    public void OnPreCreateEntity(Tile parentTile, Tile dropToTile, Entity entity, int order) =>
        GetTileView(parentTile)?.OnPreCreateEntity(dropToTile, entity, order);

    /// <summary>What covers several tiles is listed by all of them.</summary>
    internal void RemoveFromAllTiles(EntityView view)
    {
        foreach (var tileView in _tileViews) tileView.RemoveEntityView(view);
    }

    private static void Hand(IEnumerable<EntityView> views, TileView from, TileView to, bool keepPlace = true)
    {
        foreach (var view in views)
        {
            from.RemoveEntityView(view);
            to.AddEntityView(view, keepPlace);
        }
    }

    private static Task All<T>(IEnumerable<T> items, Func<T, Task> start) => Task.WhenAll([.. items.Select(start)]);

    private void RelocateRectEntityView(IRect rect, EntityView view, Tile end)
    {
        RemoveFromAllTiles(view);
        foreach (var covered in rect.GetTilesAt(Controller, end.X, end.Y))
        {
            if (covered == end) GetTileView(covered)?.AddEntityView(view, keepPlace: true);
            else GetTileView(covered)?.ListEntityView(view);
        }
    }

    private Task Replace(Tile tile, Entity entity, Entity? previousEntity)
    {
        if (GetTileView(tile) is not { } tileView) return Task.CompletedTask;
        if (previousEntity is not null && tileView.GetEntityView(previousEntity) is { } previous) tileView.DestroyEntityView(previous);
        return tileView.GetEntityView(entity)?.Enlarge() ?? Task.CompletedTask;
    }

    private void UpdateNeighbours(Tile tile, Layer layer)
    {
        for (var direction = Direction.DOWN; direction < Direction.LENGTH; direction++)
            if (tile.Next(direction) is { } neighbour && neighbour.GetEntity(layer) is { } entity) OnUpdateEntity(neighbour, entity);
    }

    private EntityView[] ViewsOn(Tile tile) => [.. GetTileView(tile)?.EntityViews ?? []];
}
