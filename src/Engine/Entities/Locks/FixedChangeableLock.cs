namespace Dovudaz;

/// <summary>
/// Chains anything to its tile. It matches and feels splashes as the piece does that lay beneath it when it came into play.
/// </summary>
public class FixedChangeableLock(int durability) : Lock(EntityIndex.FIXED_CHANGEABLE_LOCK, durability,
    FixedRules | Rules.PreventMove | Rules.PreventSwap | Rules.Changes)
{
    private Rules _pieceRules = Rules.PreventSplashHit;
    private HitTypes _pieceSplashedBy;

    protected override HitTypes SplashedBy => _pieceSplashedBy;

    public override void InitializeAfterCreateEntityInGame(IPlayGameController controller, Tile tile) => SetLockedPiece(tile);

    public override void OnCreateInGame(IPlayGameController controller, Tile tile) => SetLockedPiece(tile);

    protected override Rules RulesNow(Rules rules) => rules | _pieceRules;

    private void SetLockedPiece(Tile tile)
    {
        if (tile.Piece is not { } piece) return;

        _pieceRules = piece.Rules & (Rules.CanMatch | Rules.PreventSplashHit);
        _pieceSplashedBy = SplashesOf(piece);
    }
}
