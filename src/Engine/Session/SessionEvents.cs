using VelModule.Postwing;

namespace Dovudaz;

// Events that observers of a play session can subscribe to.

public interface IPlayGameStartNewTurnEvent : ISubjectEvent
{
    void OnStartNewTurn(IPlayGameController controller);
}

public interface IPlayGameCreateEntityEvent : ISubjectEvent
{
    void OnCreateEntity(IPlayGameController controller, EntityIndex index);
}

public interface IPreCreateEntitySubject : ISubjectEvent
{
    /// <param name="order">Number of pieces already waiting in the creator.</param>
    void OnPreCreateEntity(Tile parentTile, Tile dropToTile, Entity entity, int order);
}

public interface IPlayGameHitEvent : ISubjectEvent
{
    void OnHit(IPlayGameController controller, Tile tile, Entity entity, HitType hitType, Ability? hitAbility);
}

public interface IPlayGameSplashHitEvent : ISubjectEvent
{
    void OnSplashHit(IPlayGameController controller, Tile tile, Tile caller, HitType hitType, Entity? hitEntity, Entity entity,
        Ability? hitAbility);
}

public interface IPlayGameShuffleEvent : ISubjectEvent
{
    void OnShuffle();
}

public interface IPlayGameCascadeEvent : ISubjectEvent
{
    /// <param name="count">Number of tiles in all matches of this frame, except for the match that the player has made.</param>
    void OnCascade(int count);
}

/// <summary>Raised once, when the level is won for certain. The board may still be busy with the last move.</summary>
public interface IGoalsMetEvent : ISubjectEvent
{
    void OnGoalsMet();
}

public interface IAllowedMoveEvent : ISubjectEvent
{
    void OnDecreaseAllowedMove(int newCount);
}
