namespace Dovudaz;

/// <summary>A view beside which something can stand that shows what only some games have.</summary>
public interface IViewWithHandlers
{
    /// <summary>Finds it by the interface of the ability that asks for it; null if nobody shows it.</summary>
    T? Handler<T>() where T : class;
}

/// <summary>
/// A level in play on the screen. The session waits for most of the tasks, so the view sets the pace. The board has
/// always changed already when an operation is called.
/// </summary>
public interface IPlayGameView : IGameView
{
    // Every frame

    void BeforeGameUpdate();
    void AfterGameUpdate();

    // Pieces on their way

    Task OnSwap(Tile from, Tile to, SwapReason reason);
    Task OnMove(Tile start, Tile end);
    Task OnMoveEntities(Tile fromTile, Tile toTile, List<Entity> moveEntities);
    Task OnMerge(IReadOnlyList<Tile> origins, Tile dest, MergeCondition mergeCondition);
    Task OnShuffle(List<ShuffleHistory> shuffleHistories, ShuffleReason shuffleReason);

    /// <param name="tileArrList">The tiles of each belt, from its end back to its beginning.</param>
    Task OnConveyor(List<Tile[]> tileArrList);

    /// <summary>One entity travels along a belt.</summary>
    /// <param name="movingPath">The path from its tile to the last.</param>
    Task OnConveyorEntity(Tile parentTile, Entity movingEntity, IReadOnlyList<Tile> movingPath);
    Task OnFlyAway(Tile start, Tile end, ColorIndex color, Ability ability, int order);
    Task OnCollectEntity(Tile startTile, Entity entity, Tile endTile, Entity collectEntity, int displayDurability, int order);
    Task OnBeforeMoveClimber(Tile tile, Tile nextTile);
    void OnMoveFollower(Tile tile, Tile nextTile);
    void OnChangeEntity(Tile start, Tile end, Entity entity);

    // Matches, hits and abilities

    void OnMatch(Tile selectedTile, IReadOnlyList<Tile> matchedTiles);

    /// <summary>The player has touched a piece that matches with none beside it.</summary>
    void OnMatchFailed(Tile tile);

    Task OnHitEntity(Tile tile, Entity entity, HitType hitType);

    /// <summary>
    /// Shows an ability and reports every affected tile when its turn has come: then the tile is hit. A tile that is not
    /// reported by the end of the task is hit then; a further report of a tile has no effect.
    /// </summary>
    Task OnPrepareAbility(Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles, Action<Tile> onTileComplete);

    /// <summary>Throws copies of an entity. Reports each tile on which one lands, like an ability.</summary>
    Task OnSpreadPiece(Tile start, Tile[] end, Entity createdEntity, Action<Tile> onTileComplete);

    // Entities that come, change and hide

    Task OnMakeEntity(Tile parentTile, Entity? madeEntity, MakeEntityReason reason);
    Task OnConvert(Tile tile, Entity entity, Entity? previousEntity);
    Task OnCreateBooster(Tile tile, Entity entity, Entity? previousEntity, CreateBoosterReason reason);
    Task OnChangeColor(Tile tile, Entity changedEntity);
    Task OnHideEntities(Tile tile, HideReason reason);
    Task OnRestoreHideEntities(Tile tile, HideReason reason);
    void OnCreateEntityInCreator(Tile tile, Entity creator);

    // The level around the board

    void OnCreateMission(Mission mission);
    void OnAchieveMission(Mission mission, Tile? tile, Entity? entity);
    void OnChangeMission(Mission mission, Tile? tile, Entity? entity);
    Task ChangeCameraAsync(BoardArea boardArea, bool withAnimation);

    void OnChangeScore(int score, int addedScore, IReadOnlyList<Tile>? tiles, Entity? entity);
    void OnCombo(int combo);
    Task OnShowCombo(int combo);
    void OnChangeAllowedMove(int newAllowedMove);
    void OnGameEnd(bool isWin, int score, bool isForced);
}
