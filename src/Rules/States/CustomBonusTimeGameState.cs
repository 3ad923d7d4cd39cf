namespace Custom;

/// <summary>
/// Bonus time after a win. Each remaining move turns a fruit into a special piece, then all special pieces explode one after
/// another. Each move earns the bonus score once, even without a fruit to replace, and even if the player skips the rest.
/// </summary>
public sealed class CustomBonusTimeGameState() : Match3PlayGameState(GameStateIndex.BONUS), IBoosterCreatorListener
{
    private const float SecondsPerMove = 0.1f;
    private const int FramesPerHit = 30;
    private const int MaxHits = 80; // limit for hits, because a candy tree could create new pieces forever; about as many as a board has tiles

    private HashSet<Entity> _ignored = [];
    private IPlayGameController? _session;
    private bool _isReady;
    private int _movesToConvert; // remaining moves that haven't become special pieces yet
    private int _movesToScore; // remaining moves whose bonus score hasn't been added yet
    private int _framesSinceHit;
    private int _hits;

    protected override bool CanSpawnByGlobalSetting => false;

    private static int BonusScore => (int)ScoreVariableManager.GetValue(ScoreVariableKey.BonusScore);

    public override void OnEnterState(IPlayGameController controller, object? param)
    {
        Initialize();
        _ignored = new(ReferenceEqualityComparer.Instance); // a new set, because copies of the level share the old one
        _session = controller;
        _isReady = false;
        _movesToConvert = _movesToScore = Math.Max(0, controller.GetAllowedMove());
        _framesSinceHit = _hits = 0;
        controller.LockCascade();
        ConvertMoves(controller).Forget();
    }

    public override void Update(IPlayGameController controller)
    {
        if (!_isReady) return;

        var isBusy = ++_framesSinceHit < FramesPerHit;
        if (!isBusy)
        {
            _framesSinceHit = 0;
            isBusy = _hits < MaxHits && HitNextSpecialPiece(controller);
            if (isBusy) _hits++;
        }

        if (isBusy || !IsSettled(controller)) DropAndMatch(controller);
        else controller.PopState();
    }

    public override void OnLeaveState(IPlayGameController controller)
    {
        base.OnLeaveState(controller);
        controller.UnlockCascade();
        controller.AddScore(_movesToScore * BonusScore);
        _movesToConvert = _movesToScore = 0;
        controller.SetAllowedMove(0);
    }

    public bool CanCreate(IPlayGameController controller) => _movesToConvert > 0;

    /// <summary>Creates a line piece or a bomb in the color of the fruit that it replaces.</summary>
    public Entity? GetCreateEntity(IPlayGameController controller, Tile tile)
    {
        var piece = controller.CreateEntity(controller.Random.Next(0, 2) == 0 ? EntityIndex.LINE_PIECE : EntityIndex.BOMB_PIECE);
        if (piece is IColor colored) colored.Color = tile.GetColor();
        piece?.OnCreateInGame(controller);
        return piece;
    }

    public Task AfterCreateBooster(CancellationToken cancellationToken)
    {
        _movesToConvert--;
        _session!.SetAllowedMove(_session.GetAllowedMove() - 1);
        return _session.Clock.Wait(SecondsPerMove);
    }

    /// <summary>Called once for each new piece, after it has been shown.</summary>
    public int GetBonusScore()
    {
        _movesToScore--;
        return BonusScore;
    }

    private async Task ConvertMoves(IPlayGameController controller)
    {
        await BoosterCreator.Create(controller, this, CreateBoosterReason.BONUS_TIME);
        _isReady = true;
    }

    // Hits the next special piece. A piece on which a hit has no effect is ignored from then on.
    private bool HitNextSpecialPiece(IPlayGameController controller)
    {
        foreach (var tile in controller.PlayingTiles)
        {
            if (tile.Piece is not { } piece || !piece.Index.IsSpecialPiece() || _ignored.Contains(piece)) continue;
            if (!tile.CanHit(null, HitType.NONE)) continue;

            var hit = new DefaultHitValidator();
            tile.HitWithValidator(controller, HitType.NONE, hitAbility: null, hasSpread: false, hit);
            if (hit.HitResults.Exists(entry => entry.Result.Destroyed || (entry.Result.Changed && entry.Entity is IDurability))) return true;

            _ignored.Add(piece);
        }

        return false;
    }
}
