namespace Dovudaz;

public static class PieceExtension
{
    /// <summary>True for the kinds that are created by matches of more than three pieces.</summary>
    public static bool IsSpecialPiece(this EntityIndex kind) => kind is EntityIndex.LINE_PIECE or EntityIndex.BOMB_PIECE
        or EntityIndex.RAINBOW_PIECE or EntityIndex.CROSS_PIECE or EntityIndex.FLY_AWAY_PIECE;

    /// <summary>Returns the result of a hit on a piece that a single hit destroys.</summary>
    public static HitResult DestroyedByOneHit(this Entity piece) =>
        piece.MatchState == MatchState.READY ? new(Changed: true, Destroyed: true, PreventHit: false) : HitResult.NONE;

    /// <summary>
    /// Like <see cref="DestroyedByOneHit(Entity)"/>, for special pieces. While several are merging, a hit doesn't activate them on their own.
    /// </summary>
    public static HitResult DestroyedByOneHit(this Entity piece, HitType hitType) =>
        hitType == HitType.CHAIN_MERGE ? HitResult.NONE : piece.DestroyedByOneHit();

    /// <summary>True if the piece has the color that a mission asks for.</summary>
    public static bool HasColorOf(this IColor piece, IColor mission) =>
        mission.Color == ColorIndex.ALL || mission.Color == piece.Color;
}
