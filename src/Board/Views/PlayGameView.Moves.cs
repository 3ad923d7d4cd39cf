using Custom;

namespace Dovudaz.View;

// Movement of pieces. Views are assigned to their new tiles at once; the tasks end when the animations have arrived there.
public partial class PlayGameView
{
    private const float SlideSeconds = 0.3f;

    public virtual Task OnSwap(Tile from, Tile to, SwapReason reason)
    {
        if (GetTileView(from) is not { } first || GetTileView(to) is not { } second) return Task.CompletedTask;
        var (toSecond, toFirst) = (MovedViews(first, to), MovedViews(second, from));
        Reassign(toSecond, first, second);
        Reassign(toFirst, second, first);
        return Task.WhenAll(
        [
            .. toSecond.Select(view => view.Move(this, from, to, MovingReason.SWAP)),
            .. toFirst.Select(view => view.Move(this, to, from, MovingReason.SWAP)),
        ]);
    }

    public virtual Task OnMove(Tile start, Tile end)
    {
        if (GetTileView(start) is not { } first || GetTileView(end) is not { } second) return Task.CompletedTask;
        foreach (var view in MovedViews(first, end))
        {
            if (view.Entity is IRect rect) RelocateRectEntityView(rect, view, end);
            else Reassign([view], first, second);
        }

        second.CreateMissingEntityViews(first);
        return RunAll(MovedViews(second, end), view => view.Move(this, start, end, MovingReason.MOVE));
    }

    public virtual async Task OnMoveEntities(Tile fromTile, Tile toTile, List<Entity> moveEntities)
    {
        if (GetTileView(fromTile) is not { } first || GetTileView(toTile) is not { } second) return;
        var moved = first.DetachEntityViews(moveEntities);
        foreach (var view in moved)
        {
            if (view.Entity is IRect rect and not { Width: 1, Height: 1 }) RelocateRectEntityView(rect, view, toTile);
            else second.AddEntityView(view, keepPlace: true); // doesn't remove the view on that tile, which may be about to move itself
        }

        await RunAll(moved, view => view.OnMoveEntity(fromTile, toTile));
        foreach (var view in moved) view.OnEndMoveEntity(fromTile, toTile);
    }

    public Task OnConveyor(List<Tile[]> tileArrList)
    {
        List<Task> moves = [];
        // doesn't include entities that are being destroyed, which the conveyor must not move
        HashSet<Entity> riders = [.. tileArrList.SelectMany(line => line).SelectMany(tile => tile.Entities.ToArray())];
        foreach (var line in tileArrList)
        {
            var carried = Array.ConvertAll(line, tile => GetTileView(tile)!.EntityViews.Where(Rides).ToList());
            for (var i = 0; i < line.Length; i++)
            {
                var from = (i + 1) % line.Length;
                Reassign(carried[from], GetTileView(line[from])!, GetTileView(line[i])!, keepPlace: false);
                foreach (var view in carried[from])
                {
                    view.Thing.Position = GetTilePosition(line[from]) - GetTilePosition(line[i]);
                    moves.Add(view.Conveyor(this, line[from], line[i]));
                }
            }

            foreach (var tile in line)
                if (tile.GetEntity(Layer.CONVEYOR) is { } belt) OnUpdateEntity(tile, belt);
            if (carried.SelectMany(views => views).FirstOrDefault(view => view.ChangesNeighbors) is not { Entity.Layer: var layer }) continue;
            foreach (var tile in line)
            {
                SendUpdateEntityByLayer(tile, layer);
                SendUpdateToAdjacentEntityView(tile, layer);
            }
        }

        return Task.WhenAll(moves);

        bool Rides(EntityView view) => view.Entity.CanMoveOnConveyor() && riders.Contains(view.Entity);
    }

    public async Task OnConveyorEntity(Tile parentTile, Entity movingEntity, IReadOnlyList<Tile> movingPath)
    {
        if (GetTileView(parentTile)?.GetEntityView(movingEntity) is not { } view) return;
        for (var i = 1; i < movingPath.Count; i++)
        {
            var (start, end) = (movingPath[i - 1], movingPath[i]);
            Reassign([view], GetTileView(start)!, GetTileView(end)!, keepPlace: false);
            view.Thing.Position = GetTilePosition(start) - GetTilePosition(end);
            await view.Conveyor(this, start, end);
        }
    }

    public virtual async Task OnMerge(IReadOnlyList<Tile> origins, Tile dest, MergeCondition mergeCondition)
    {
        if (mergeCondition.SwapOnMerge && origins is [var origin])
        {
            await OnSwap(origin, dest, SwapReason.MERGE);
            return;
        }

        await RunAll(
            origins.SelectMany(origin => GetTileView(origin)!.GetCanMoveEntityViews(), (origin, view) => (origin, view)),
            moved => moved.view.Thing.SlideTo(GetTilePosition(dest) - GetTilePosition(moved.origin), SlideSeconds).Ended);
        await Combinations.Show(this, origins, dest, mergeCondition.MergeAbility);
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

        return RunAll(all, view => view.SlideHome(SlideSeconds).With(Ease.InOutQuad).Ended);
    }

    public virtual Task OnFlyAway(Tile start, Tile end, ColorIndex color, Ability ability, int order) =>
        new FlyAwayAnimator(this, start, end, color).Animate(ability, order);

    public virtual Task OnSpreadPiece(Tile start, Tile[] end, Entity createdEntity, Action<Tile> onTileComplete)
    {
        var throwers = ViewsOn(start);
        return RunAll(end, async target =>
        {
            var position = GetTilePosition(target);
            if (throwers.Select(view => view.OnThrow(position)).FirstOrDefault(flight => flight is not null) is { } ownFlight) await ownFlight;
            else await Throw(position);
            onTileComplete(target);
        });

        async Task Throw(Vector2 position)
        {
            var view = CreateFlyingView(createdEntity, GetTilePosition(start));
            _ = view.Thing.ScaleTo(2, 0.55f).With(Ease.Linear).Then(() => view.Thing.ScaleTo(1, 0.15f).With(Ease.Linear));
            await view.Thing.SlideTo(position, 0.6f).With(Ease.Linear).After(0.1f);
            EndFlight(view);
        }
    }

    /// <summary>Makes a fruit of the collected color fly into the center of the collector.</summary>
    public virtual async Task OnCollectEntity(Tile startTile, Entity entity, Tile endTile, Entity collectEntity, int displayDurability, int order)
    {
        var tuning = GameParametersManager.Instance;
        var view = CreateFlyingView(new CustomNormalPiece(entity.GetColor()), GetTilePosition(startTile));
        var seconds = tuning.MissionMoveRandomDuration.Draw();
        var toCenter = collectEntity is IRect rect ? new Vector2(rect.Width - 1, rect.Height - 1) * TileSize / 2 : Vector2.Zero;
        _ = view.Thing.ScaleTo(0.6f, seconds * 0.1f).After(seconds * 0.9f); // shrinks the fruit at the end of its flight
        await view.Thing.SlideTo(GetTilePosition(endTile) + toCenter, seconds).With(tuning.MissionMoveEase);
        EndFlight(view);
        if (GetTileView(endTile)?.GetEntityView(collectEntity) is { } collector)
            await collector.OnCollectEntity(startTile, entity, endTile, displayDurability);
    }

    public void OnChangeEntity(Tile start, Tile end, Entity entity)
    {
        if (GetTileView(start) is not { } first || first.GetEntityView(entity) is not { } view) return;
        Reassign([view], first, GetTileView(end)!, keepPlace: false);
        view.Thing.Position = Vector2.Zero;
    }

    public Task OnBeforeMoveClimber(Tile tile, Tile nextTile) => RunAll(ViewsOn(tile), view => view.OnBeforeMoveClimber(tile, nextTile));

    public void OnMoveFollower(Tile tile, Tile nextTile)
    {
        foreach (var view in ViewsOn(tile)) view.OnMoveFollower(tile, nextTile);
    }

    // Returns the views whose entities are already on the end tile. Some locks and entities that are being destroyed don't move.
    private static List<EntityView> MovedViews(TileView shownOn, Tile end) =>
        shownOn.GetCanMoveEntityViews().FindAll(view => end.GetEntity(view.Entity.Layer) == view.Entity);

    private static void Reassign(IEnumerable<EntityView> views, TileView from, TileView to, bool keepPlace = true)
    {
        foreach (var view in views)
        {
            from.RemoveEntityView(view);
            to.AddEntityView(view, keepPlace);
        }
    }

    private static Task RunAll<T>(IEnumerable<T> items, Func<T, Task> start) => Task.WhenAll([.. items.Select(start)]);

    /// <summary>Assigns a view to another tile without moving it on the screen.</summary>
    internal void Relocate(EntityView view, Tile end)
    {
        if (view.Entity is IRect rect)
        {
            RelocateRectEntityView(rect, view, end);
            return;
        }

        RemoveFromAllTiles(view);
        GetTileView(end)?.AddEntityView(view, keepPlace: true);
    }

    private void RelocateRectEntityView(IRect rect, EntityView view, Tile end)
    {
        RemoveFromAllTiles(view);
        foreach (var covered in rect.GetTilesAt(Controller, end.X, end.Y))
        {
            if (GetTileView(covered) is not { } tileView) continue;
            Displace(tileView, view);
            if (covered == end) tileView.AddEntityView(view, keepPlace: true);
            else tileView.ListEntityView(view);
        }
    }

    private EntityView[] ViewsOn(Tile tile) => [.. GetTileView(tile)?.EntityViews ?? []];
}
