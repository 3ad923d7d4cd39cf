using VelModule.Postwing;

namespace Dovudaz;

/// <summary>One play session of a level: the board and everything that changes during play.</summary>
public interface IPlayGameController : IGameController
{
    /// <summary>The session's view; null in clones and headless sessions. Errors in the view are logged and never block the board.</summary>
    IPlayGameView? View { get; }

    DovudazRandom Random { get; }
    int Seed { get; }
    int Score { get; }

    /// <summary>Number of the session's current frame: 1 at first, and one more after each update; 60 per second.</summary>
    long FrameCount { get; }

    SessionClock Clock { get; }
    SubjectManager SubjectManager { get; }
    DynamicDifficulty CurrentDynamicDifficulty { get; set; }

    /// <summary>Canceled when the session is destroyed.</summary>
    CancellationToken CancellationToken { get; }

    // Start, progress and end of the level

    void StartGame();
    void Update();
    bool IsMissionCompleted();
    void ContinueGame(int moveToAddCount);
    void OnGameEnd(bool isWin, bool isForced);
    void DestroySelf();

    /// <summary>Notifies settings and observers that the player's turn begins.</summary>
    void StartNewTurn();

    // Input of the player

    /// <summary>
    /// Passes the selected tiles to the current state. Returns false if no moves are left, the goals are met or a tile is outside the section.
    /// </summary>
    bool HandleUserInput(Tile[] tiles);
    bool CanUseAbility(Ability ability, Tile[] tiles);
    void UseAbility(Ability ability, Tile[] tiles);

    /// <summary>Turns the selected tiles into interactions for the play state. Returns null if the input has no effect.</summary>
    Task<List<IInteraction>?> Interact(Tile[] tiles);

    /// <summary>Returns the possible move with the highest priority, or null if there is none. Its tiles belong to a copy of the board.</summary>
    IInteraction? GetInteractionInfo();

    /// <summary>Match shapes by priority: the first one that fits is used.</summary>
    MatchCondition[] MatchConditions { get; }

    /// <summary>No tile is locked, no fly-away piece is in flight to an entity, and no tile is waiting for the match search.</summary>
    bool IsBoardStable();

    // Stack of game states

    IReadOnlyList<GameState> States { get; }
    GameState? GetState(GameStateIndex index);
    GameStateIndex GetCurrentStateIndex();
    void PushState(GameStateIndex nextStateIndex, object? param = null);
    void PopState(object? param = null);

    // Current section of a tall level

    CameraDetailParameter? CurrentCameraDetailParameter { get; }

    /// <summary>Tiles of the current section, or of the whole board if there are no sections. Do not modify the list.</summary>
    List<Tile> PlayingTiles { get; }

    /// <summary>Indices of the tiles where falling pieces stop.</summary>
    IReadOnlyList<int> DropEndTiles { get; }

    bool IsInsideCurrentCamera(Tile tile);
    BoardArea? CreateCurrentCameraBoardArea();
    void ChangeCamera(CameraDetailParameter? nextCamera);
    Task OnChangeCamera(BoardArea boardArea, bool withAnimation);

    // Colors of new pieces

    ColorIndex CalculateRandomColor(IReadOnlyCollection<ColorIndex>? excludeColors = null);
    int GetCascadingRate();
    void LockCascade();
    void UnlockCascade();
    bool IsLockCascade();

    // Board events: update score and goals, notify states and observers, update the view

    void AddScore(int addedScore);

    /// <param name="tile">Where the points are shown.</param>
    void AddScoreWithTile(int addedScore, Tile tile, Entity? entity);
    void AddMatchScore(MatchInteraction match, int combo, int destroyedScore);

    int UsedMove { get; }

    void DecreaseAllowedMove(bool increaseUsedMove);
    void HandleMissionResult(Tile? tile, Entity? entity, MissionResult missionResult, Mission mission);
    void SendHitEntity(Tile tile, Entity entity, HitType hitType);
    void OnHit(Tile tile, Entity entity, HitType hitType, Ability? hitAbility);
    void OnSplashHit(Tile tile, Tile caller, HitType hitType, Entity? hitEntity, Entity entity, Ability? hitAbility);

    /// <summary>
    /// Allows another hit on an entity that was already hit in this frame, if the hit has a different cause. A view spreads the hits of a
    /// cascade over time; without a view they all happen in one frame, but must count the same.
    /// </summary>
    internal void OpenToHit(Entity entity, object? cause);

    /// <summary>Blocks further hits with the same cause on the entity until the frame ends.</summary>
    internal void CloseToHit(Entity entity, object? cause, HitResult result);

    void OnShuffle();
    void OnCascade(int count);
    Task OnMoveEntitiesAsync(Tile fromTile, Tile toTile, List<Entity> moveEntities);
    List<Entity> MoveEntities(Tile toTile, List<Entity> moveEntities);

    // Copies of the session

    /// <summary>Returns a session without a view that continues exactly like this one and doesn't affect it.</summary>
    PlayGameController Clone();

    /// <summary>Replaces the board with a copy of another session's board. Both sessions must play the same level.</summary>
    void CloneTilesFrom(IPlayGameController from);
    void CopyColorFrom(IPlayGameController from);

    /// <summary>Returns the data that all entities of one kind share in this session. Creates it from the board on first use.</summary>
    T GetShared<T>(Func<IPlayGameController, T> make) where T : class;
}
