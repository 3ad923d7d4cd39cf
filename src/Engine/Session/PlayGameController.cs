using VelModule.Postwing;

namespace Dovudaz;

/// <inheritdoc cref="IPlayGameController"/>
public partial class PlayGameController : GameController, IPlayGameController, IDisposable
{
    /// <summary>Pass this as the seed to let the constructor choose a random one.</summary>
    public const int RandomSeed = -1;

    private IPlayGameView? _view;
    private CancellationTokenSource _cancellation = new();
    private Dictionary<Type, object>? _sharedData;
    private int _cascadeLocks;

    public PlayGameController(IGameInitializer initializer, IPlayGameView? view = null, int seed = RandomSeed) : base(initializer)
    {
        _view = view is null ? null : new GuardedView(view, Clock);
        Seed = seed == RandomSeed ? System.Random.Shared.Next() : seed;
        Random = new(Seed);
        _states = [.. initializer.States];
        MatchConditions = [.. initializer.MatchConditions];
    }

    public IPlayGameView? View => _view;

    public DovudazRandom Random { get; private set; }

    public int Seed { get; }

    public long FrameCount { get; private set; } = 1;

    public SessionClock Clock { get; private set; } = new();

    public SubjectManager SubjectManager { get; private set; } = new();

    public DynamicDifficulty CurrentDynamicDifficulty { get; set; } = DynamicDifficulty.NORMAL;

    /// <summary>Engine settings that apply to this level.</summary>
    public Configuration CurrentConfiguration { get; init; } = ConfigurationUtility.GetCurrentConfiguration();

    public CancellationToken CancellationToken => _cancellation.Token;

    public MatchCondition[] MatchConditions { get; }

    public IReadOnlyList<int> DropEndTiles => Flow.DropEnds;

    /// <summary>Receives the result of the level. Null in clones, which only try out moves.</summary>
    public ISolverListener? SolverListener { get; set; }

    public int UsedMove { get; private set; }

    public int ContinueCount { get; private set; }

    /// <summary>Starts or restarts play on a loaded board. The turn-end steps run once before the first move.</summary>
    public virtual void StartGame()
    {
        if (EditorLogger.EnableLog) EditorLogger.Log("StartGame");
        foreach (var setting in GlobalSettings) setting.OnStartGame(this);
        Begin();
    }

    private void Begin()
    {
        ClearAllState();
        PushState(GameStateIndex.READY);
        PushState(GameStateIndex.AFTER_PLAY, AfterPlayParam.TimePaused);
    }

    /// <summary>Advances the session by one frame.</summary>
    public void Update()
    {
        _view?.BeforeGameUpdate();
        Clock.Tick();
        CurrentState?.Update(this);
        FrameCount++;
        ClearHits();
        CheckGoals();
        _view?.AfterGameUpdate();
    }

    public void StartNewTurn()
    {
        foreach (var setting in GlobalSettings) setting.OnStartNewTurn(this);
        foreach (var observer in SubjectManager.GetSubject<IPlayGameStartNewTurnEvent>()) observer.OnStartNewTurn(this);
    }

    /// <summary>Continues a lost level. Adds moves if none are left, and delays time bombs if one has exploded.</summary>
    public virtual void ContinueGame(int moveToAddCount)
    {
        ContinueCount++;
        if (AllowedMove <= 0) SetAllowedMove(Math.Max(0, moveToAddCount));
        if (DidTimeBombExploded()) AddTimeBombMove(moveToAddCount);
        Begin();
    }

    /// <summary>A time bomb has exploded, which ends the level.</summary>
    public bool DidTimeBombExploded() => PlayingTiles.Exists(tile => tile.Piece is TimeBombPiece { TimeCount: <= 0 });

    /// <summary>Adds moves to the countdowns of all time bombs, including exploded ones.</summary>
    public void AddTimeBombMove(int moveToAddCount)
    {
        foreach (var tile in PlayingTiles)
        {
            if (tile.Piece is TimeBombPiece bomb) bomb.TimeCount += moveToAddCount;
        }
    }

    public virtual void OnGameEnd(bool isWin, bool isForced)
    {
        if (isWin) NotifyGoalsMet();
        _view?.OnGameEnd(isWin, Score, isForced);
        SolverListener?.OnGameEnd(isWin, Score, isForced);
    }

    /// <summary>Ends the session and all its animations. Abilities in progress still hit their tiles, but these hits don't count.</summary>
    public virtual void DestroySelf()
    {
        _view = null;
        _cancellation.Cancel();
        Clock.Stop();
        ClearAllState();
        foreach (var tile in Tiles) Initializer.DestroyTile(tile);
    }

    public void Dispose()
    {
        DestroySelf();
        GC.SuppressFinalize(this);
    }

    public bool HandleUserInput(Tile[] tiles)
    {
        if (AllowedMove < 1 || IsMissionCompleted() || !Array.TrueForAll(tiles, IsVisibleInCamera)) return false;

        CurrentState?.HandleUserInput(this, tiles);
        return true;
    }

    public bool CanUseAbility(Ability ability, Tile[] tiles) =>
        Array.TrueForAll(tiles, IsInsideCurrentCamera) && ability.CanUseAbility(this, tiles);

    public void UseAbility(Ability ability, Tile[] tiles) => CurrentState?.UseAbility(this, ability, tiles);

    public virtual Task<List<IInteraction>?> Interact(Tile[] tiles) => Initializer.InteractionStrategy.Interact(this, tiles);

    public IInteraction? GetInteractionInfo() =>
        Initializer.InteractionStrategy.CreateInteractionInfos(this, CreateCurrentCameraBoardArea()).MaxBy(info => info.Priority);

    public bool IsBoardStable()
    {
        if (Tally.Locks > 0 || (Tally.Checked > 0 && PlayingTiles.Exists(tile => tile.Checked))) return false;
        return !Tiles.Exists(tile => tile.FlyAwayCount > 0);
    }

    public ColorIndex CalculateRandomColor(IReadOnlyCollection<ColorIndex>? excludeColors = null) =>
        ColorCalculator.CalculateRandomColor(this, excludeColors);

    public virtual int GetCascadingRate() =>
        IsLockCascade() ? 0 : CurrentConfiguration.GetCascadingRate(CurrentDynamicDifficulty, AllowedMove);

    public void LockCascade() => _cascadeLocks++;

    public void UnlockCascade()
    {
        if (_cascadeLocks > 0) _cascadeLocks--;
        else if (EditorLogger.EnableLogError) EditorLogger.LogError("lockCascade is already unlocked!!!");
    }

    public virtual bool IsLockCascade() => _cascadeLocks > 0;

    public T GetShared<T>(Func<IPlayGameController, T> make) where T : class
    {
        _sharedData ??= [];
        if (!_sharedData.TryGetValue(typeof(T), out var data)) _sharedData.Add(typeof(T), data = make(this));
        return (T)data;
    }

    protected override void OnLoadStarted()
    {
        CalculateDynamicDifficultyInternal();
        ChangeCamera(CameraGlobalSetting.SectionsOf(this)?.FirstOrDefault());
        _sharedData = null;
        _view?.OnLoadStarted();
    }

    protected override void InitializeAfterCreateEntity()
    {
        UsedMove = 0;
        foreach (var tile in Tiles)
        {
            foreach (var entity in tile.Entities.ToArray()) entity.InitializeAfterCreateEntityInGame(this, tile);
            tile.Checked = true;
        }

        Initializer.RandomColorCalculator.Calculate(this);
        base.InitializeAfterCreateEntity();
    }

    protected override void OnLoadCompleted()
    {
        foreach (var state in _states) state.InitializeAfterLoad(this);
        _narrowness = new(this);
        StartGoalCheck();
        if (_view is null) return;

        foreach (var tile in Tiles)
        {
            foreach (var entity in tile.Entities) _view.OnUpdateEntity(tile, entity);
        }

        _view.OnLoadCompleted();
    }
}
