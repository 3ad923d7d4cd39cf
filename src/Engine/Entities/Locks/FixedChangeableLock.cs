namespace Dovudaz;

/// <summary>Fixes a piece to its tile. The lock matches and takes splash hits like the piece that was below it at the start.</summary>
public class FixedChangeableLock(int durability) : Lock(EntityIndex.FIXED_CHANGEABLE_LOCK, durability,
    FixedNature | Nature.PreventMove | Nature.PreventSwap | Nature.Changes)
{
    private Nature _pieceRules = Nature.PreventSplashHit;
    private HitTypes _pieceSplashedBy;

    protected override HitTypes SplashedBy => _pieceSplashedBy;

    public override void InitializeAfterCreateEntityInGame(IPlayGameController controller, Tile tile) => SetLockedPiece(tile);

    public override void OnCreateInGame(IPlayGameController controller, Tile tile) => SetLockedPiece(tile);

    protected override Nature NatureNow(Nature rules) => rules | _pieceRules;

    private void SetLockedPiece(Tile tile)
    {
        if (tile.Piece is not { } piece) return;

        _pieceRules = piece.Nature & (Nature.CanMatch | Nature.PreventSplashHit);
        _pieceSplashedBy = SplashesOf(piece);
    }
}
