/*
 * Wraps a view so that the session can call it without handling the view's failures. Notifications
 * without a result go through Try, animations go through Show, which also limits their duration,
 * and methods with a tile callback go through ShowTiles, which tracks the tiles around a call to
 * Show. After a failure, the awaiting code continues as if the animation had ended. CallHandler
 * gives optional interfaces of the inner view the same protection, while Unwrap bypasses it.
 */
using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>
/// Protects a session from errors in its view: exceptions are logged, animations that don't end time out, and every tile of an ability is
/// reported to the session exactly once.
/// </summary>
internal sealed class GuardedView(IPlayGameView view, SessionClock clock) : IPlayGameView
{
    private const float AnimationTimeout = 15; // seconds; many times longer than any animation

    /// <summary>
    /// Converting a method to a delegate allocates an object, so creating both delegates once here
    /// avoids an allocation on each game update.
    /// </summary>
    private readonly Action _beforeGameUpdate = view.BeforeGameUpdate;
    private readonly Action _afterGameUpdate = view.AfterGameUpdate;

    /// <summary>Returns the view without its guard. The caller has to handle errors.</summary>
    public static IPlayGameView Unwrap(IPlayGameView view) => view is GuardedView guarded ? guarded.InnerView : view;

    /// <summary>
    /// CallHandler searches this view, because the guard itself implements only IPlayGameView and a
    /// cast of it to another interface would fail.
    /// </summary>
    private IPlayGameView InnerView => view;

    public void BeforeGameUpdate() => Try(_beforeGameUpdate);

    public void AfterGameUpdate() => Try(_afterGameUpdate);

    public void OnLoadStarted() => Try(view.OnLoadStarted);

    public void OnLoadCompleted() => Try(view.OnLoadCompleted);

    /// <summary>
    /// The lambda delays the call until Try runs it, so that an exception from the view is caught
    /// there.
    /// </summary>
    public void OnCreateTile(Tile tile) => Try(() => view.OnCreateTile(tile));

    public void OnUpdateTile(Tile tile) => Try(() => view.OnUpdateTile(tile));

    public void OnCreateEntity(Tile tile, Entity entity) => Try(() => view.OnCreateEntity(tile, entity));

    public void OnUpdateEntity(Tile tile, Entity entity) => Try(() => view.OnUpdateEntity(tile, entity));

    public void OnAddEntity(Tile origin, Tile extra, Entity entity) => Try(() => view.OnAddEntity(origin, extra, entity));

    public Task OnDestroyEntity(Tile tile, Entity entity, bool ignoreEffect) =>
        Show(clock, () => view.OnDestroyEntity(tile, entity, ignoreEffect));

    public Task OnSwap(Tile from, Tile to, SwapReason reason) => Show(clock, () => view.OnSwap(from, to, reason));

    public Task OnMove(Tile start, Tile end) => Show(clock, () => view.OnMove(start, end));

    public Task OnMoveEntities(Tile fromTile, Tile toTile, List<Entity> moveEntities) =>
        Show(clock, () => view.OnMoveEntities(fromTile, toTile, moveEntities));

    public Task OnMerge(IReadOnlyList<Tile> origins, Tile dest, MergeCondition mergeCondition) =>
        Show(clock, () => view.OnMerge(origins, dest, mergeCondition));

    public Task OnShuffle(List<ShuffleHistory> shuffleHistories, ShuffleReason shuffleReason) =>
        Show(clock, () => view.OnShuffle(shuffleHistories, shuffleReason));

    public Task OnConveyor(List<Tile[]> tileArrList) => Show(clock, () => view.OnConveyor(tileArrList));

    public Task OnConveyorEntity(Tile parentTile, Entity movingEntity, IReadOnlyList<Tile> movingPath) =>
        Show(clock, () => view.OnConveyorEntity(parentTile, movingEntity, movingPath));

    public Task OnFlyAway(Tile start, Tile end, ColorIndex color, Ability ability, int order) =>
        Show(clock, () => view.OnFlyAway(start, end, color, ability, order));

    public Task OnCollectEntity(Tile startTile, Entity entity, Tile endTile, Entity collectEntity, int displayDurability,
        int order) => Show(clock, () => view.OnCollectEntity(startTile, entity, endTile, collectEntity, displayDurability, order));

    public Task OnBeforeMoveClimber(Tile tile, Tile nextTile) => Show(clock, () => view.OnBeforeMoveClimber(tile, nextTile));

    public void OnMoveFollower(Tile tile, Tile nextTile) => Try(() => view.OnMoveFollower(tile, nextTile));

    public void OnChangeEntity(Tile start, Tile end, Entity entity) => Try(() => view.OnChangeEntity(start, end, entity));

    public void OnMatch(Tile selectedTile, IReadOnlyList<Tile> matchedTiles) => Try(() => view.OnMatch(selectedTile, matchedTiles));

    public void OnMatchFailed(Tile tile) => Try(() => view.OnMatchFailed(tile));

    public Task OnHitEntity(Tile tile, Entity entity, HitType hitType) => Show(clock, () => view.OnHitEntity(tile, entity, hitType));

    /// <summary>
    /// The view gets the filtering callback report instead of onTileComplete. Only tiles in
    /// affectedTiles are passed on; a tile that is just in targetTiles is ignored.
    /// </summary>
    public Task OnPrepareAbility(Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles, Action<Tile> onTileComplete) =>
        ShowTiles(clock, affectedTiles, onTileComplete, report => view.OnPrepareAbility(ability, targetTiles, affectedTiles, report));

    public Task OnSpreadPiece(Tile start, Tile[] end, Entity createdEntity, Action<Tile> onTileComplete) =>
        ShowTiles(clock, end, onTileComplete, report => view.OnSpreadPiece(start, end, createdEntity, report));

    public Task OnMakeEntity(Tile parentTile, Entity? madeEntity, MakeEntityReason reason) =>
        Show(clock, () => view.OnMakeEntity(parentTile, madeEntity, reason));

    public Task OnConvert(Tile tile, Entity entity, Entity? previousEntity) =>
        Show(clock, () => view.OnConvert(tile, entity, previousEntity));

    public Task OnCreateBooster(Tile tile, Entity entity, Entity? previousEntity, CreateBoosterReason reason) =>
        Show(clock, () => view.OnCreateBooster(tile, entity, previousEntity, reason));

    public Task OnChangeColor(Tile tile, Entity changedEntity) => Show(clock, () => view.OnChangeColor(tile, changedEntity));

    public Task OnHideEntities(Tile tile, HideReason reason) => Show(clock, () => view.OnHideEntities(tile, reason));

    public Task OnRestoreHideEntities(Tile tile, HideReason reason) => Show(clock, () => view.OnRestoreHideEntities(tile, reason));

    public void OnCreateEntityInCreator(Tile tile, Entity creator) => Try(() => view.OnCreateEntityInCreator(tile, creator));

    public void OnCreateMission(Mission mission) => Try(() => view.OnCreateMission(mission));

    public void OnAchieveMission(Mission mission, Tile? tile, Entity? entity) =>
        Try(() => view.OnAchieveMission(mission, tile, entity));

    public void OnChangeMission(Mission mission, Tile? tile, Entity? entity) =>
        Try(() => view.OnChangeMission(mission, tile, entity));

    public Task ChangeCameraAsync(BoardArea boardArea, bool withAnimation) =>
        Show(clock, () => view.ChangeCameraAsync(boardArea, withAnimation));

    public void OnChangeScore(int score, int addedScore, IReadOnlyList<Tile>? tiles, Entity? entity) =>
        Try(() => view.OnChangeScore(score, addedScore, tiles, entity));

    public void OnCombo(int combo) => Try(() => view.OnCombo(combo));

    public Task OnShowCombo(int combo) => Show(clock, () => view.OnShowCombo(combo));

    public void OnChangeAllowedMove(int newAllowedMove) => Try(() => view.OnChangeAllowedMove(newAllowedMove));

    public void OnGameEnd(bool isWin, int score, bool isForced) => Try(() => view.OnGameEnd(isWin, score, isForced));

    /// <summary>Calls an interface that only some views support, on the view itself or on one of its handlers. Does nothing if neither has it.</summary>
    internal static Task CallHandler<T>(IPlayGameController controller, Func<T, Task> show) where T : class =>
        controller.View is GuardedView { InnerView: var inner } && (inner as T ?? (inner as IViewWithHandlers)?.Handler<T>()) is { } handler
            ? Show(controller.Clock, () => show(handler))
            : Task.CompletedTask;

    /// <summary>Reports every tile exactly once: when the view reports it, or at the latest when the animation has ended or failed.</summary>
    internal static async Task ShowTiles(SessionClock clock, IEnumerable<Tile> tiles, Action<Tile> onTileComplete,
        Func<Action<Tile>, Task> show)
    {
        // A copy, because reporting removes tiles and must not alter the caller's collection.
        // Distinct is needed since Remove takes out one occurrence: A, B, A becomes A, B, so a
        // second report of A finds nothing.
        List<Tile> pending = [.. tiles.Distinct()];
        await Show(clock, () => show(tile =>
        {
            // The removal is also the check. It returns false for a tile that was already reported
            // or never expected, and for reports that arrive after the loop below has emptied the
            // list.
            if (pending.Remove(tile)) onTileComplete(tile);
        }));
        // Also reached after an error or timeout, because Show doesn't pass them on. If the view
        // reported A out of A, B, C and then threw, B and C are reported here. Each tile leaves
        // the list before its callback, so a report made during the callback can't repeat it.
        while (pending is [var unreported, ..])
        {
            pending.RemoveAt(0);
            onTileComplete(unreported);
        }
    }

    /// <summary>
    /// The returned task completes normally whether the animation succeeds, throws, is cancelled or
    /// times out. The delegate is called inside the try, so exceptions thrown before the view
    /// returns a task are caught too.
    /// </summary>
    internal static async Task Show(SessionClock clock, Func<Task> animation)
    {
        try
        {
            var shown = animation();
            // WhenAny returns the task that finished first without rethrowing its error. An
            // animation that is already complete skips the race and starts no wait on the clock.
            var ended = shown.IsCompleted ? shown : await Task.WhenAny(shown, clock.Wait(AnimationTimeout));
            // Rethrows the error of the finished task. If it was cancelled, the empty catch below
            // ends the call without a log entry.
            await ended;
            // The tasks differ only if the wait finished first. The exception is thrown just to be
            // logged by the general catch below; the animation itself isn't stopped, only no
            // longer awaited.
            if (ended != shown) throw new TimeoutException("An animation did not end in time.");
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception error)
        {
            Report(error);
        }
    }

    /// <summary>
    /// Unlike in Show, a cancellation is logged here like other exceptions.
    /// </summary>
    private static void Try(Action notification)
    {
        try
        {
            notification();
        }
        catch (Exception error)
        {
            Report(error);
        }
    }

    private static void Report(Exception error) => Debugger.Error($"The view failed, the session continues: {error}");
}
