namespace Dovudaz;

/// <summary>
/// A source of pieces: creates a new one whenever a piece can fall out of its tile. This is a special entity if the level has enabled it
/// for this creator and its spawn settings ask for it, otherwise a normal piece.
/// </summary>
public abstract class Creator(EntityIndex index, Layer layer, EntityRules rules) : EntityWithParameter<CreatorParameter>(index, layer,
    new(), EntityRules.PreventMove | EntityRules.PreventSendSplashHit | EntityRules.PreventSplashHit | EntityRules.PreventBossMove | EntityRules.PreventSpread
    | EntityRules.IsCreator | EntityRules.RefusePiece | EntityRules.AffectsFalling | rules)
{
    private static readonly CascadingCreatorColorStrategy DefaultStrategy = new();

    private IReadOnlyList<CreatorDetail> _details = []; // everything that creators in this game can make
    private CreatorDetail[] _available = []; // special entities enabled for this creator, in the order in which it tries them

    /// <summary>Creates placeholders (<see cref="DummyPiece"/>) instead of normal pieces, for simulations.</summary>
    public bool ForceSpawnDummyPiece { get; set; }

    /// <summary>Applies the stored selections to the game's list of entities, which may have changed since.</summary>
    public override void OnCreateAfterLoad(IGameController controller, Tile tile)
    {
        var details = _details = controller.Initializer.CreatorEntities;
        if (details.Count == 0) return;

        var stored = Parameter.CreatorSelections ?? [];
        Parameter.CreatorSelections =
        [
            .. from detail in details
            where detail.Priority >= 0
            select stored.Find(selection => selection.CreatedEntity?.IsValidCreation(detail.Entity) == true)
                ?? new CreatorSelectionParameter { CreatedEntity = detail.Entity },
        ];
        _available = [.. details.Where(detail => IsCreationAvailable(detail.Entity)).OrderBy(detail => detail.Priority)];
    }

    public bool IsCreationAvailable(Entity entity) =>
        Parameter.CreatorSelections?.Find(selection => selection.CreatedEntity?.IsValidCreation(entity) == true)?.Selected == true;

    /// <summary>True if the creator makes the entity that a mission asks for.</summary>
    public bool CanCreateEntity(Entity missionEntity) =>
        _details.FirstOrDefault(detail => detail.Entity.IsValidCreation(missionEntity)) is { } detail && IsCreationAvailable(detail.Entity);

    /// <summary>Enables or disables an entity for this creator.</summary>
    public void Select(Entity entity, bool isOn)
    {
        var selections = Parameter.CreatorSelections ??= [];
        if (selections.Find(selection => selection.CreatedEntity?.IsValidCreation(entity) == true) is { } existing) existing.Selected = isOn;
        else selections.Add(new() { CreatedEntity = entity, Selected = isOn });
    }

    public override Entity? GetOrCreateCanMoveEntity(IPlayGameController controller, Tile parentTile, Tile dropToTile,
        bool canSpawnByGlobalSetting)
    {
        controller.View?.OnCreateEntityInCreator(parentTile, this);
        return CreateEntity(controller, parentTile, dropToTile, canSpawnByGlobalSetting);
    }

    public override bool CanShowTile(DrawMode mode) => mode != DrawMode.GAME;

    /// <summary>Clears the tile, places the creator and hides the tile from players. Does nothing if the tile already has such a creator.</summary>
    public override void Apply(IEditGameController controller, Tile? tile)
    {
        if (tile is null || tile.HasEntity(Index)) return;
        tile.DestroyAllEntitiesForce();
        tile.SetEntity(Clone());
        SetOpen(controller, tile, false);
    }

    /// <summary>Removes the creator and makes the tile part of the board again.</summary>
    public override void UndoApply(IEditGameController controller, Tile? tile)
    {
        if (tile?.GetEntity(Layer) is Creator) SetOpen(controller, tile, true);
        base.UndoApply(controller, tile);
    }

    private static void SetOpen(IEditGameController controller, Tile tile, bool isOpen)
    {
        (tile.Visible, tile.CanPassThroughPiece) = (isOpen, isOpen);
        controller.OnUpdateTile(tile);
    }

    protected virtual Entity? CreateEntity(IPlayGameController controller, Tile parentTile, Tile dropToTile,
        bool canSpawnByGlobalSetting)
    {
        if (canSpawnByGlobalSetting && Spawn(controller) is { } entity)
        {
            (entity as IRect)?.SetPivot(parentTile);
            return entity;
        }

        var piece = ForceSpawnDummyPiece ? new DummyPiece() : controller.CreateEntity(EntityIndex.NORMAL_PIECE);
        if (piece is IColor colored)
            colored.Color = (controller.Initializer.CreatorColorStrategy ?? DefaultStrategy)
                .CalculateRandomColor(controller, parentTile, dropToTile);
        return piece;
    }

    private Entity? Spawn(IPlayGameController controller)
    {
        foreach (var detail in _available)
        {
            if (controller.GetSpawnPieceGlobalSetting(detail.Entity) is { } setting && setting.CanSpawn(controller))
                return setting.Spawn(controller);
        }

        return null;
    }
}

/// <summary>A creator above a column, hidden from players.</summary>
public class DefaultCreator() : Creator(EntityIndex.DEFAULT_CREATOR, Layer.CREATOR, EntityRules.IsExcludePiece);

/// <summary>A creator that takes the place of a piece.</summary>
public class CreatorPiece() : Creator(EntityIndex.CREATOR_PIECE, Layer.PIECE, EntityRules.None);
