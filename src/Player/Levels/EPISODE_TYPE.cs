namespace Custom;

/// <summary>The land through which an episode leads.</summary>
public enum EPISODE_TYPE
{
    BEGIN = 0, // the village, from the mascot's home on
    DESSERT = 1,
    SEA = 2,
    VALLEY = 3,
    VILLAGE = 4,
    CANYON = 5,
    HILL = 6,
    BEACH = 7,
}
