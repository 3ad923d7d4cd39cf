using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>Throws entities onto normal pieces, as many at a time as there are free targets, until all are thrown or the time is up.</summary>
/// <param name="pieceCount">Number of entities to throw.</param>
/// <param name="timeOut">In seconds; 0 allows a single try.</param>
public abstract class AbstractSpreadPieceAbility(int pieceCount, Entity createEntity, IReadOnlyCollection<Tile>? ignoreTiles, float timeOut)
    : Ability
{
    private const float Interval = 0.1f; // seconds between two tries to find free target tiles

    private readonly IReadOnlyCollection<Tile> _ignoreTiles = ignoreTiles ?? [];

    /// <summary>Number of entities that are still to be thrown.</summary>
    protected int PieceCount { get; private set; } = pieceCount;

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var start, ..]) return;

        ActivateOn(start);
        var startFrame = controller.FrameCount;
        var throws = new PendingTasks();
        while (PieceCount > 0)
        {
            throws.Add(CreateSpreadEntities(controller, targets));
            var time = (controller.FrameCount - startFrame) / (float)SessionClock.FramesPerSecond;
            if (PieceCount > 0 && time >= timeOut)
            {
                Debugger.Warning($"SpreadPieceAbility.Run: Time Out: {time}, {PieceCount}");
                return;
            }

            await controller.Clock.Wait(Interval);
        }

        await throws.All;
    }

    /// <summary>Returns the target tiles of one try, the best first.</summary>
    protected virtual List<Tile> SearchDestination(IPlayGameController controller, int searchCount, Tile[] targets) =>
        [.. GetCandidateTiles(controller, targets).Take(searchCount)];

    protected IEnumerable<Tile> GetCandidateTiles(IPlayGameController controller, Tile[] targets) => SetCandidateOrder(
        controller.PlayingTiles.FindAll(tile => !targets.Contains(tile) && !_ignoreTiles.Contains(tile) && CanThrowTile(controller, tile)),
        controller);

    protected abstract IEnumerable<Tile> SetCandidateOrder(List<Tile> candidates, IPlayGameController controller);

    private bool CanThrowTile(IPlayGameController controller, Tile tile) =>
        tile is { Visible: true, Piece: NormalPiece } && !tile.IsLocked() && !tile.IsLockedDrop()
        && !tile.HasEntityByCompareTo(createEntity) && tile.IsStable(controller);

    // During the flight the new entity is already on its tile, instead of the piece that it will replace. So goals and spawn
    // settings count it, and no other throw uses the tile.
    private async Task CreateSpreadEntities(IPlayGameController controller, Tile[] targets)
    {
        var tiles = SearchDestination(controller, PieceCount, targets);
        if (tiles.Count == 0) return;

        PieceCount -= tiles.Count;
        if (EditorLogger.EnableLog) EditorLogger.Log($"CreateSpreadEntities: {tiles.Count}: remain: {PieceCount}");
        Dictionary<Tile, (Entity Piece, Entity Thrown)> throws = [];
        foreach (var tile in tiles)
        {
            var (piece, thrown) = (tile.Piece!, createEntity.Clone());
            throws.Add(tile, (piece, thrown));
            tile.Lock();
            tile.RemoveEntity(piece);
            tile.AddOrUpdateEntity(thrown);
        }

        if (controller.View is { } view)
        {
            await view.OnPrepareAbility(this, targets, tiles, _ => { });
            await view.OnSpreadPiece(targets[0], [.. tiles], createEntity, Land);
            return;
        }

        foreach (var tile in tiles) Land(tile);

        void Land(Tile tile)
        {
            var (piece, thrown) = throws[tile];
            if (!tile.RemoveEntity(thrown))
            {
                // A second match of the same swap has already removed the thrown entity. The view still shows the old piece and must remove it.
                controller.View?.OnDestroyEntity(tile, piece, ignoreEffect: false).Forget();
                tile.Unlock();
                return;
            }

            tile.AddOrUpdateEntity(piece);
            tile.Unlock();
            tile.DestroyEntityForce(Layer.COVER);
            thrown.OnCreateInGame(controller);
            tile.SetEntity(thrown, ignoreDestroyMission: true, ignoreEffect: true);
        }
    }
}
