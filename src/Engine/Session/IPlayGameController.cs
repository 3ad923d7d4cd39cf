using VelModule.Postwing;

namespace Dovudaz;

/// <summary>One play session of a level: the board and everything that moves while it is played.</summary>
public interface IPlayGameController : IGameController
{
    /// <summary>
    /// The session's way to the screen, null in copies and headless sessions. What fails behind it is logged and never
    /// holds up the board.
    /// </summary>
    IPlayGameView? View { get; }

    DovudazRandom Random { get; }
    int Seed { get; }
    int Score { get; }

    /// <summary>Updates since the session began; 60 make a second.</summary>
    long FrameCount { get; }

    SessionClock Clock { get; }
    SubjectManager SubjectManager { get; }
    DynamicDifficulty CurrentDynamicDifficulty { get; set; }

    /// <summary>Cancelled when the session is destroyed.</summary>
    CancellationToken CancellationToken { get; }

    // A level from start to end

    void StartGame();
    void Update();
    bool IsMissionCompleted();
    void ContinueGame(int moveToAddCount);
    void OnGameEnd(bool isWin, bool isForced);
    void DestroySelf();

    /// <summary>Tells settings and observers that the player's turn begins.</summary>
    void StartNewTurn();

    // Input

    /// <summary>Hands a touch to the current state; false when there is nothing left to play.</summary>
    bool HandleUserInput(Tile[] tiles);
    bool CanUseAbility(Ability ability, Tile[] tiles);
    void UseAbility(Ability ability, Tile[] tiles);

    /// <summary>Turns touched tiles into what the play state executes; null when nothing came of it.</summary>
    Task<List<IInteraction>?> Interact(Tile[] tiles);

    /// <summary>The move to hint at.</summary>
    IInteraction? GetInteractionInfo();

    /// <summary>The shapes that match; the first that holds wins.</summary>
    MatchCondition[] MatchConditions { get; }

    /// <summary>Nothing is locked or on its way, and no tile waits for the match search.</summary>
    bool IsBoardStable();

    // The stack of states

    IReadOnlyList<GameState> States { get; }
    GameState? GetState(GameStateIndex index);
    GameStateIndex GetCurrentStateIndex();
    void PushState(GameStateIndex nextStateIndex, object? param = null);
    void PopState(object? param = null);

    // The section of a tall level that is played now

    CameraDetailParameter? CurrentCameraDetailParameter { get; }

    /// <summary>The tiles of the section, the whole board without one. Not to be changed.</summary>
    List<Tile> PlayingTiles { get; }

    /// <summary>The tiles where falls end, by their indices.</summary>
    IReadOnlyList<int> DropEndTiles { get; }

    bool IsInsideCurrentCamera(Tile tile);
    BoardArea? CreateCurrentCameraBoardArea();
    void ChangeCamera(CameraDetailParameter? nextCamera);
    Task OnChangeCamera(BoardArea boardArea, bool withAnimation);

    // Colours of new pieces

    ColorIndex CalculateRandomColor(IReadOnlyCollection<ColorIndex>? excludeColors = null);
    int GetCascadingRate();
    void LockCascade();
    void UnlockCascade();
    bool IsLockCascade();

    // What happened: scored, counted by the goals, told to states and observers, shown

    void AddScore(int addedScore);

    /// <param name="tile">The points are shown there.</param>
    void AddScoreWithTile(int addedScore, Tile tile, Entity? entity);
    void AddMatchScore(MatchInteraction match, int combo, int destroyedScore);
    /// <summary>The moves that the player has made.</summary>
    int UsedMove { get; }

    void DecreaseAllowedMove(bool increaseUsedMove);
    void HandleMissionResult(Tile? tile, Entity? entity, MissionResult missionResult, Mission mission);
    void SendHitEntity(Tile tile, Entity entity, HitType hitType);
    void OnHit(Tile tile, Entity entity, HitType hitType, Ability? hitAbility);
    void OnSplashHit(Tile tile, Tile caller, HitType hitType, Entity? hitEntity, Entity entity, Ability? hitAbility);

    /// <summary>
    /// Lets an entity that was hit in this frame take another blow, if that has another cause. A view spreads the blows of a
    /// cascade over time; without one they all fall in one frame, and have to count as much.
    /// </summary>
    internal void OpenToHit(Entity entity, object? cause);

    /// <summary>Until the frame ends, the entity takes no second blow of that cause.</summary>
    internal void CloseToHit(Entity entity, object? cause, HitResult result);

    void OnShuffle();
    void OnCascade(int count);
    Task OnMoveEntitiesAsync(Tile fromTile, Tile toTile, List<Entity> moveEntities);
    List<Entity> MoveEntities(Tile toTile, List<Entity> moveEntities);

    // Copies

    /// <summary>A session without a view that goes on exactly as this one would, without touching it.</summary>
    PlayGameController Clone();

    /// <summary>Puts the board back to that of another session of the same level.</summary>
    void CloneTilesFrom(IPlayGameController from);
    void CopyColorFrom(IPlayGameController from);

    /// <summary>What all entities of a kind share in this session, made from the board when it is first asked for.</summary>
    T Registry<T>(Func<IPlayGameController, T> make) where T : class;
}
