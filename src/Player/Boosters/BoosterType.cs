namespace Coppermere.Player;

public enum BoosterType
{
    NONE = 0,
    HAMMER = 1,
    CROSS_HAMMER = 2,
    SWITCH = 3,
    RAINBOW = 4,
    BOMB = 5,
    LINE = 6,
    VERTICAL = 7,
    HORIZONTAL = 8,
    RAINBOW_PLAY = 9,
}
