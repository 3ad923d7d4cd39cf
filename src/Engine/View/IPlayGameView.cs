namespace Dovudaz;

/// <summary>A view with additional handlers for features that only some games have.</summary>
public interface IViewWithHandlers
{
    /// <summary>Returns the handler that implements the interface, or null if there is none.</summary>
    T? Handler<T>() where T : class;
}

/// <summary>
/// View of a level in play. The session waits for most of the tasks, so the view sets the pace. In most cases, the board has already changed when a method is
/// called.
/// </summary>
public interface IPlayGameView : IGameView
{
    // Called in every frame

    void BeforeGameUpdate();
    void AfterGameUpdate();

    // Movements of pieces

    Task OnSwap(Tile from, Tile to, SwapReason reason);
    Task OnMove(Tile start, Tile end);
    Task OnMoveEntities(Tile fromTile, Tile toTile, List<Entity> moveEntities);
    Task OnMerge(IReadOnlyList<Tile> origins, Tile dest, MergeCondition mergeCondition);
    Task OnShuffle(List<ShuffleHistory> shuffleHistories, ShuffleReason shuffleReason);

    /// <param name="tileArrList">Tiles of each belt, from its end back to its beginning.</param>
    Task OnConveyor(List<Tile[]> tileArrList);

    /// <summary>Moves one entity along a belt.</summary>
    /// <param name="movingPath">Tiles from the entity's position to its destination.</param>
    Task OnConveyorEntity(Tile parentTile, Entity movingEntity, IReadOnlyList<Tile> movingPath);
    Task OnFlyAway(Tile start, Tile end, ColorIndex color, Ability ability, int order);
    Task OnCollectEntity(Tile startTile, Entity entity, Tile endTile, Entity collectEntity, int displayDurability, int order);
    Task OnBeforeMoveClimber(Tile tile, Tile nextTile);
    void OnMoveFollower(Tile tile, Tile nextTile);
    void OnChangeEntity(Tile start, Tile end, Entity entity);

    // Effects of matches, hits and abilities

    void OnMatch(Tile selectedTile, IReadOnlyList<Tile> matchedTiles);

    /// <summary>Called when the player has selected a piece without a match next to it.</summary>
    void OnMatchFailed(Tile tile);

    Task OnHitEntity(Tile tile, Entity entity, HitType hitType);

    /// <summary>
    /// Shows an ability and calls <paramref name="onTileComplete"/> for each affected tile when it should be hit. Tiles that are not reported
    /// when the task ends are hit then. Repeated reports have no effect.
    /// </summary>
    Task OnPrepareAbility(Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles, Action<Tile> onTileComplete);

    /// <summary>Throws copies of an entity. Calls onTileComplete for each tile when its copy lands, as in <see cref="OnPrepareAbility"/>.</summary>
    Task OnSpreadPiece(Tile start, Tile[] end, Entity createdEntity, Action<Tile> onTileComplete);

    // Entities that are created, changed or hidden

    Task OnMakeEntity(Tile parentTile, Entity? madeEntity, MakeEntityReason reason);
    Task OnConvert(Tile tile, Entity entity, Entity? previousEntity);
    Task OnCreateBooster(Tile tile, Entity entity, Entity? previousEntity, CreateBoosterReason reason);
    Task OnChangeColor(Tile tile, Entity changedEntity);
    Task OnHideEntities(Tile tile, HideReason reason);
    Task OnRestoreHideEntities(Tile tile, HideReason reason);
    void OnCreateEntityInCreator(Tile tile, Entity creator);

    // Changes of goals, camera, score and moves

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
