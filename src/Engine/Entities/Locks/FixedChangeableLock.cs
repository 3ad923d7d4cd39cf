namespace Dovudaz;

/// <summary>A lock that fixes a piece to its tile. It matches and takes splash hits like the piece that was below it at the start.</summary>
public class FixedChangeableLock(int durability) : Lock(EntityIndex.FIXED_CHANGEABLE_LOCK, durability,
    FixedRules | EntityRules.PreventMove | EntityRules.PreventSwap | EntityRules.HasChangingRules)
{
    private EntityRules _pieceRules = EntityRules.PreventSplashHit;
    private HitTypes _pieceSplashedBy;

    protected override HitTypes SplashedBy => _pieceSplashedBy;

    public override void InitializeAfterCreateEntityInGame(IPlayGameController controller, Tile tile) => SetLockedPiece(tile);

    public override void OnCreateInGame(IPlayGameController controller, Tile tile) => SetLockedPiece(tile);

    protected override EntityRules GetCurrentRules(EntityRules rules) => rules | _pieceRules;

    private void SetLockedPiece(Tile tile)
    {
        if (tile.Piece is not { } piece) return;

        _pieceRules = piece.Rules & (EntityRules.CanMatch | EntityRules.PreventSplashHit);
        _pieceSplashedBy = SplashesOf(piece);
    }
}
