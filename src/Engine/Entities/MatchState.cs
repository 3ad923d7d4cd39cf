namespace Dovudaz;

/// <summary>How far the current move has come with an entity.</summary>
public enum MatchState : byte
{
    READY = 0,

    /// <summary>Hit in this frame; ready again in the next one unless the hit destroys it.</summary>
    HIT = 1,
    USE_ABILITY = 2,
    DESTROYED = 3,
}
