namespace Dovudaz;

public static class PieceExtension
{
    /// <summary>True for the kinds that are created by matches of more than three pieces.</summary>
    public static bool IsSpecialPiece(this EntityIndex kind) => kind is EntityIndex.LINE_PIECE or EntityIndex.BOMB_PIECE
        or EntityIndex.RAINBOW_PIECE or EntityIndex.CROSS_PIECE or EntityIndex.FLY_AWAY_PIECE;

    /// <summary>Result of a hit on a piece that one hit destroys.</summary>
    public static HitResult DestroyedByOneHit(this Entity piece) =>
        piece.MatchState == MatchState.READY ? new(Changed: true, Destroyed: true, PreventHit: false) : HitResult.NONE;

    /// <summary>Same for a special piece, which isn't activated on its own while it merges with others.</summary>
    public static HitResult DestroyedByOneHit(this Entity piece, HitType hitType) =>
        hitType == HitType.CHAIN_MERGE ? HitResult.NONE : piece.DestroyedByOneHit();

    /// <summary>True if the piece has the color that a mission asks for.</summary>
    public static bool HasColorOf(this IColor piece, IColor mission) =>
        mission.Color == ColorIndex.ALL || mission.Color == piece.Color;
}
