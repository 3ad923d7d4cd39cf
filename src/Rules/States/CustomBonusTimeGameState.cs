namespace Custom;

/// <summary>
/// After a win: the moves that are left turn fruits into special pieces, then all special pieces go off one after the
/// other. Every move is paid once, whether it became a piece or not, also when the player skips the rest.
/// </summary>
public sealed class CustomBonusTimeGameState() : Match3PlayGameState(GameStateIndex.BONUS), IBoosterCreatorListener
{
    private const float SecondsPerMove = 0.1f;
    private const int FramesPerHit = 30;
    private const int MostHits = 80; // as many as fill a board: a candy tree may throw new pieces for ever

    private HashSet<Entity> _leftOut = [];
    private IPlayGameController? _session;
    private bool _isReady;
    private int _movesToTurn;
    private int _movesToPay;
    private int _framesSinceHit;
    private int _hits;

    protected override bool CanSpawnByGlobalSetting => false;

    private static int BonusScore => (int)ScoreVariableManager.GetValue(ScoreVariableKey.BonusScore);

    public override void OnEnterState(IPlayGameController controller, object? param)
    {
        Initialize();
        _leftOut = new(ReferenceEqualityComparer.Instance); // a copy of the session has its own
        _session = controller;
        _isReady = false;
        _movesToTurn = _movesToPay = Math.Max(0, controller.GetAllowedMove());
        _framesSinceHit = _hits = 0;
        controller.LockCascade();
        TurnMoves(controller).Forget();
    }

    public override void Update(IPlayGameController controller)
    {
        if (!_isReady) return;

        var isBusy = ++_framesSinceHit < FramesPerHit;
        if (!isBusy)
        {
            _framesSinceHit = 0;
            isBusy = _hits < MostHits && SetOffNext(controller);
            if (isBusy) _hits++;
        }

        if (isBusy || !IsSettled(controller)) DropAndMatch(controller);
        else controller.PopState();
    }

    public override void OnLeaveState(IPlayGameController controller)
    {
        base.OnLeaveState(controller);
        controller.UnlockCascade();
        controller.AddScore(_movesToPay * BonusScore);
        _movesToTurn = _movesToPay = 0;
        controller.SetAllowedMove(0);
    }

    public bool CanCreate(IPlayGameController controller) => _movesToTurn > 0;

    /// <summary>A line or a bomb in the colour of the fruit that it replaces.</summary>
    public Entity? GetCreateEntity(IPlayGameController controller, Tile tile)
    {
        var piece = controller.CreateEntity(controller.Random.Next(0, 2) == 0 ? EntityIndex.LINE_PIECE : EntityIndex.BOMB_PIECE);
        if (piece is IColor colored) colored.Color = tile.GetColor();
        piece?.OnCreateInGame(controller);
        return piece;
    }

    public Task AfterCreateBooster(CancellationToken cancellationToken)
    {
        _movesToTurn--;
        _session!.SetAllowedMove(_session.GetAllowedMove() - 1);
        return _session.Clock.Wait(SecondsPerMove);
    }

    /// <summary>Asked for once with each piece, when it has been shown.</summary>
    public int GetBonusScore()
    {
        _movesToPay--;
        return BonusScore;
    }

    private async Task TurnMoves(IPlayGameController controller)
    {
        await BoosterCreator.Create(controller, this, CreateBoosterReason.BONUS_TIME);
        _isReady = true;
    }

    // What no hit brings closer to going off stays on the board.
    private bool SetOffNext(IPlayGameController controller)
    {
        foreach (var tile in controller.PlayingTiles)
        {
            if (tile.Piece is not { } piece || !piece.Index.IsSpecialPiece() || _leftOut.Contains(piece)) continue;
            if (!tile.CanHit(null, HitType.NONE)) continue;

            var hit = new DefaultHitValidator();
            tile.HitWithValidator(controller, HitType.NONE, hitAbility: null, hasSpread: false, hit);
            if (hit.HitResults.Exists(one => one.Result.Destroyed || (one.Result.Changed && one.Entity is IDurability))) return true;

            _leftOut.Add(piece);
        }

        return false;
    }
}
