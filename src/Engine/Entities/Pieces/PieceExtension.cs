namespace Dovudaz;

public static class PieceExtension
{
    /// <summary>The answer of a piece that one hit destroys.</summary>
    public static HitResult BreakAtOnce(this Entity piece) =>
        piece.MatchState == MatchState.READY ? new(Changed: true, Destroyed: true, PreventHit: false) : HitResult.NONE;

    /// <summary>Whether a piece has the colour that a mission asks for.</summary>
    public static bool HasColorOf(this IColor piece, IColor mission) =>
        mission.Color == ColorIndex.ALL || mission.Color == piece.Color;
}
