namespace Custom;

/// <summary>Landscape of an episode.</summary>
public enum EPISODE_TYPE
{
    BEGIN = 0, // the village, starting at the mascot's home
    DESSERT = 1,
    SEA = 2,
    VALLEY = 3,
    VILLAGE = 4,
    CANYON = 5,
    HILL = 6,
    BEACH = 7,
}
