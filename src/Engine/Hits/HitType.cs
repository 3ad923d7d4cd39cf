namespace Dovudaz;

/// <summary>Why an entity is hit.</summary>
public enum HitType
{
    NONE = 0,
    MATCH = 1,
    ABILITY = 2,
    RAINBOW = 3,

    /// <summary>Something reached the tile: a treasure its goal, a follower the next stretch of road.</summary>
    ARRIVED = 4,
    LINE = 5,
    FLY_AWAY = 6,

    /// <summary>Reaches a locked tile too.</summary>
    INFINITE = 7,
    SINGLE_ACTIVATION = 8,
    RAINBOW_CONVERT = 9,
    CHAIN_MERGE = 10,
}

/// <summary>A set of hit types: the splashes that harm a kind.</summary>
[Flags]
public enum HitTypes
{
    None = 0,
    Match = 1 << HitType.MATCH,
    Rainbow = 1 << HitType.RAINBOW,
    Ability = 1 << HitType.ABILITY,
    Line = 1 << HitType.LINE,
    MatchOrRainbow = Match | Rainbow,
    All = -1,
}
