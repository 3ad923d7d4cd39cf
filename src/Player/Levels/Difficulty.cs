namespace Coppermere.Player;

public enum Difficulty
{
    NORMAL = 0,
    HARD = 1,
    VERY_HARD = 2,
}
