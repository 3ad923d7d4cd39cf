namespace Dovudaz;

/// <summary>Boosters that a player can take into a level.</summary>
public enum BoosterIndex
{
    START_WITH_LINE_PIECE = 1,
    START_WITH_BOMB_PIECE = 2,
    START_WITH_RAINBOW_PIECE = 3,
    START_WITH_LINE_AND_BOMB_PIECE = 4,

    /// <summary>Every fly-away piece in the level attacks two targets.</summary>
    DOUBLE_FLYER = 5,
}
