namespace Dovudaz;

/// <summary>Position of an entity in its tile's stack. A tile has one entity per layer; the highest one is hit first.</summary>
public enum Layer
{
    NONE = 0,
    CREATOR = 100,
    PUZZLE = 200,
    SHADE = 300,
    SPREAD = 350,
    CONVEYOR = 400,
    ROAD = 500,
    PANEL = 1000,
    PORTAL = 1001,
    REVERSE_GRAVITY_PORTAL = 1002,
    PIECE = 10000,
    COVER = 15000,
    LOCK = 20000,
    PASS_THROUGH = 20100,
    TOP_WALL = 20500,
    RIGHT_WALL = 20501,
    FOLLOWER = 21000,
    TREASURE_GOAL = 21001,
    CLIMBER_CHANGER = 21002,
    BOSS = 21003,

    /// <summary>Upper bound, above every layer.</summary>
    END = 21004,
}
