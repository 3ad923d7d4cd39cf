namespace Dovudaz;

/// <summary>A special piece without a color. When it is merged, it clears all pieces of one color.</summary>
public class RainbowPiece() : SpecialPiece<ZeroParameter>(EntityIndex.RAINBOW_PIECE, new(),
    (EntityRules.SpecialPiece & ~EntityRules.CanMatch) | EntityRules.PreventSendSplashHit);
