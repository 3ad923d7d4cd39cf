namespace Dovudaz;

/// <summary>Whether an entity can be hit, was hit in this frame, is using its ability, or is destroyed.</summary>
public enum MatchState : byte
{
    READY = 0,

    /// <summary>Hit in this frame. Ready again in the next frame, unless the hit destroyed the entity.</summary>
    HIT = 1,
    USE_ABILITY = 2,
    DESTROYED = 3,
}
