namespace Coppermere.Player;

public enum DailyQuestType
{
    COLLECT_ROCKET,
    FIRST_TRY_CLEAR,
    COLLECT_BOMB,
    COLLECT_REMAIN_MOVE,
    COLLECT_RAINBOW,
    CLEAR_3STAR,
    RAINBOWRAINBOW,
}
