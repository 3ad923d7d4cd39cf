namespace Dovudaz;

/// <summary>Has no colour of its own and takes a whole one from the board when it is merged.</summary>
public class RainbowPiece() : SpecialPiece<ZeroParameter>(EntityIndex.RAINBOW_PIECE, new(),
    (Rules.SpecialPiece & ~Rules.CanMatch) | Rules.PreventSendSplashHit);
