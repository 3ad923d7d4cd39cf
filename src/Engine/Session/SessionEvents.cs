using VelModule.Postwing;

namespace Dovudaz;

// What observers of one play session can subscribe to.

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
    /// <param name="order">How many pieces of the creator wait already.</param>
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
    /// <param name="count">The tiles that one search found, those that were already falling included.</param>
    void OnCascade(int count);
}

/// <summary>The level is won, once: nothing can take that back. The board may still be busy with the last move.</summary>
public interface IGoalsMetEvent : ISubjectEvent
{
    void OnGoalsMet();
}

public interface IAllowedMoveEvent : ISubjectEvent
{
    void OnDecreaseAllowedMove(int newCount);
}
