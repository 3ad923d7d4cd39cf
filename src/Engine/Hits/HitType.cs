namespace Dovudaz;

/// <summary>Cause of a hit.</summary>
public enum HitType
{
    NONE = 0,
    MATCH = 1,
    ABILITY = 2,
    RAINBOW = 3,

    /// <summary>A piece has reached its target, such as a treasure its goal or a follower the next part of its road.</summary>
    ARRIVED = 4,
    LINE = 5,
    FLY_AWAY = 6,

    /// <summary>Hits tiles even if they are locked.</summary>
    INFINITE = 7,
    SINGLE_ACTIVATION = 8,
    RAINBOW_CONVERT = 9,
    CHAIN_MERGE = 10,
}

/// <summary>A set of hit types. Entities use it to tell which hits on neighbors affect them.</summary>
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
