namespace Dovudaz;

/// <summary>
/// Rules of an entity, one flag each. A tile combines the flags of all its entities, so every rule is phrased such that a single entity with
/// the flag decides.
/// </summary>
[Flags]
public enum EntityRules : ulong
{
    None = 0,

    // Rules for moving
    CanMove = 1ul << 0,
    PreventMove = 1ul << 1,
    PreventSwap = 1ul << 2,
    CanMoveOnConveyor = 1ul << 3,
    PreventMoveOnConveyor = 1ul << 4,
    PreventBossMove = 1ul << 5,
    PreventClimberChange = 1ul << 6,
    CanShuffle = 1ul << 7,
    PreventShuffle = 1ul << 8,
    CanPassThrough = 1ul << 9,

    // Rules for matching
    CanMatch = 1ul << 10,
    PreventMatch = 1ul << 11,
    PreventMerge = 1ul << 12,
    HasSingleTouchActivation = 1ul << 13,
    PreventSingleTouch = 1ul << 14,

    // Rules for hits
    PreventSplashHit = 1ul << 15,
    PreventSendSplashHit = 1ul << 16,
    CannotDestroy = 1ul << 17,

    // Rules for sharing a tile with other entities

    /// <summary>No other piece can enter the tile.</summary>
    RefusePiece = 1ul << 18,

    /// <summary>The tile can't have a piece: the editor removes pieces from such a tile.</summary>
    IsExcludePiece = 1ul << 19,

    IsCreator = 1ul << 20,
    CanGrow = 1ul << 21,
    PreventGrow = 1ul << 22,
    CanPropagate = 1ul << 23,
    PreventPropagate = 1ul << 24,
    PreventSpread = 1ul << 25,
    CannotBeHidden = 1ul << 26,

    // Flags for special treatment by the engine. Kinds without the flag are skipped to save time.

    /// <summary>The kind overrides <see cref="Entity.OnDestroyEntity"/>.</summary>
    NotifiedOfDestruction = 1ul << 32,

    /// <summary>The kind implements <see cref="IValidateEntity"/>.</summary>
    Validates = 1ul << 33,

    /// <summary>The kind implements <see cref="IRect"/>: the same object is in the entity lists of all tiles that it covers.</summary>
    CoversRect = 1ul << 34,

    /// <summary>Stands between two tiles.</summary>
    IsWall = 1ul << 35,

    /// <summary>Affects where pieces fall: portals, creators, gravity panels.</summary>
    AffectsFalling = 1ul << 36,

    /// <summary>The kind overrides <see cref="Entity.GetCurrentRules"/>, because its rules change while it is on a tile.</summary>
    HasChangingRules = 1ul << 37,

    // Combinations of rules that many kinds start with

    Entity = CanMove | CanMoveOnConveyor | PreventSendSplashHit,
    Piece = Entity | RefusePiece,
    ColoredPiece = (Piece & ~PreventSendSplashHit) | CanMatch,
    SpecialPiece = (Piece & ~PreventSendSplashHit) | CanMatch | CanGrow | CanPropagate,
    MovableBlocker = Piece | PreventMatch | PreventSpread,
    FixedBlocker = MovableBlocker & ~CanMove,
    Lock = Entity | PreventGrow | PreventPropagate | PreventClimberChange | PreventSingleTouch,
}
