namespace Dovudaz;

public static class PieceExtension
{
    /// <summary>One of the kinds that matches of more than three leave.</summary>
    public static bool IsSpecialPiece(this EntityIndex kind) => kind is EntityIndex.LINE_PIECE or EntityIndex.BOMB_PIECE
        or EntityIndex.RAINBOW_PIECE or EntityIndex.CROSS_PIECE or EntityIndex.FLY_AWAY_PIECE;

    /// <summary>The answer of a piece that one hit destroys.</summary>
    public static HitResult BreakAtOnce(this Entity piece) =>
        piece.MatchState == MatchState.READY ? new(Changed: true, Destroyed: true, PreventHit: false) : HitResult.NONE;

    /// <summary>The same for a special piece: one that is about to combine with others doesn't go off by itself.</summary>
    public static HitResult BreakAtOnce(this Entity piece, HitType hitType) =>
        hitType == HitType.CHAIN_MERGE ? HitResult.NONE : piece.BreakAtOnce();

    /// <summary>Whether a piece has the colour that a mission asks for.</summary>
    public static bool HasColorOf(this IColor piece, IColor mission) =>
        mission.Color == ColorIndex.ALL || mission.Color == piece.Color;
}
