namespace Dovudaz;

public enum GameStateIndex
{
    NONE = 0,
    READY = 1,
    PLAY = 2,
    AFTER_PLAY = 3,
    FAIL = 4,
    SUCCESS = 5,
    BONUS = 6,
    SHOW_COMBO = 7,
    DROP = 8,
}

/// <summary>A phase of play. The state on top of the session's stack receives updates and input; all states are notified of changes to entities.</summary>
public abstract class GameState(GameStateIndex index)
{
    public GameStateIndex Index { get; } = index;

    public virtual void OnEnterState(IPlayGameController controller, object? param)
    {
    }

    /// <summary>Called when the state above was popped and this one is on top again. <paramref name="param"/> is the result of the popped state.</summary>
    public virtual void OnRestoreState(IPlayGameController controller, GameStateIndex previousStateIndex, object? param)
    {
    }

    public virtual void OnLeaveState(IPlayGameController controller)
    {
    }

    public virtual void HandleUserInput(IPlayGameController controller, Tile[] tiles)
    {
    }

    public virtual void UseAbility(IPlayGameController controller, Ability ability, Tile[] tiles)
    {
    }

    public virtual void Update(IPlayGameController controller)
    {
    }

    /// <summary>Called when a level is loaded and when its gravity has changed.</summary>
    public virtual void InitializeAfterLoad(IPlayGameController controller)
    {
    }

    public virtual void OnCreateEntity(Entity entity)
    {
    }

    public virtual void OnHitEntity(Entity entity)
    {
    }

    public virtual void OnDestroyEntity(Tile tile, Entity entity)
    {
    }

    /// <summary>Creates the same state for a cloned session. References to the board must point to the clone's board.</summary>
    public virtual GameState CloneFor(IPlayGameController copy) => (GameState)MemberwiseClone();

    /// <summary>Called when the session clears its stack while this state is on it.</summary>
    public virtual void Dispose()
    {
    }
}
