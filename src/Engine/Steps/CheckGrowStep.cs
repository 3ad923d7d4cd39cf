namespace Dovudaz;

/// <summary>
/// After each turn in which the player hit no grow piece, strengthens one grow piece and adds a new one beside them. Only for grow pieces of one
/// display type.
/// </summary>
public class CheckGrowStep(int displayType)
    : AfterMatchStep(EntityIndex.GROW_PIECE, EntityIndex.GENERATE_GROW_PIECE, EntityIndex.MAKE_GROW_PIECE)
{
    private const int SortRange = 10_000;

    /// <summary>A grow piece was hit since the step last ran.</summary>
    protected bool IsDamaged { get; set; }

    public override async Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        await ActivateForGrow(controller, timePaused, growCount: 1);
        return StepResult.FINISHED;
    }

    public override void OnHitEntity(Entity entity) => IsDamaged |= IsGrowEntity(entity);

    public override void OnDestroyEntity(Tile tile, Entity entity) =>
        IsDamaged |= IsGrowEntity(entity) || HasEntity(tile, EntityIndex.GROW_PIECE);

    protected virtual Task ActivateForGrow(IPlayGameController controller, bool timePaused, int growCount)
    {
        if (timePaused) return Task.CompletedTask;

        var wasDamaged = IsDamaged;
        IsDamaged = false;
        if (wasDamaged) return Task.CompletedTask;

        Fortify(controller);
        return Grow(controller, growCount);
    }

    /// <summary>Adds grow pieces beside existing ones, preferably on tiles with a normal piece.</summary>
    protected virtual async Task Grow(IPlayGameController controller, int growCount)
    {
        List<Tile> candidates = [];
        foreach (var origin in controller.PlayingTiles)
        {
            if (!CanCreateGrowPiece(origin)) continue;
            foreach (var tile in origin.AdjacentTiles)
            {
                if (CanGrow(controller, origin, tile)) candidates.Add(tile);
            }
        }

        var ordered = candidates.OrderByDescending(tile =>
            controller.Random.Next(0, SortRange) + (tile.HasEntity(EntityIndex.NORMAL_PIECE) ? SortRange : 0));
        foreach (var tile in ordered.Distinct().Take(growCount).ToList())
        {
            if (CreateGrowPiece(controller) is not { } piece) return;

            tile.SetEntity(piece, ignoreDestroyMission: true, ignoreEffect: true);
            if (controller.View is { } view) await view.OnMakeEntity(tile, piece, MakeEntityReason.GROW);
        }
    }

    protected virtual Entity? CreateGrowPiece(IPlayGameController controller)
    {
        if (controller.CreateEntity<GrowPiece>(EntityIndex.GROW_PIECE) is not { } piece) return null;

        piece.DisplayType = displayType;
        piece.Durability = 1;
        return piece;
    }

    protected virtual bool CanFortify(Tile tile) =>
        HasEntity(tile, EntityIndex.GROW_PIECE) && tile.Piece is GrowPiece piece && piece.Durability < piece.MaxDurability;

    /// <summary>True if grow pieces can spread from the tile. The first call for a new piece returns false, so that the piece waits a turn.</summary>
    protected virtual bool CanCreateGrowPiece(Tile tile)
    {
        if (tile.HasLock()) return false;
        if (HasEntity(tile, EntityIndex.GENERATE_GROW_PIECE)) return true;
        if (tile.GetEntity(EntityIndex.GROW_PIECE, displayType) is not { } piece) return false;
        if (piece is not GrowPiece { JustCreated: true } created) return true;

        created.JustCreated = false;
        return false;
    }

    protected virtual bool CanGrow(IPlayGameController controller, Tile origin, Tile adjacent) =>
        controller.IsInsideCurrentCamera(adjacent) && adjacent.CanGrow() && !WallChecker.HasWall(origin, adjacent);

    protected virtual bool IsGrowEntity(Entity entity) =>
        entity.Index == EntityIndex.GROW_PIECE && entity.DisplayType == displayType;

    private void Fortify(IPlayGameController controller)
    {
        var candidates = controller.PlayingTiles.FindAll(CanFortify);
        if (candidates.MaxBy(_ => controller.Random.Next(0, SortRange)) is not { Piece: GrowPiece piece } tile) return;

        piece.Durability++;
        controller.OnChangeEntity(tile, piece);
    }

    private bool HasEntity(Tile tile, EntityIndex index) => tile.GetEntity(index)?.DisplayType == displayType;
}
