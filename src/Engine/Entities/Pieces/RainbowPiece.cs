namespace Dovudaz;

/// <summary>Has no colour of its own and takes a whole one from the board when it is merged.</summary>
public class RainbowPiece() : SpecialPiece<ZeroParameter>(EntityIndex.RAINBOW_PIECE, new(),
    (Nature.SpecialPiece & ~Nature.CanMatch) | Nature.PreventSendSplashHit);
