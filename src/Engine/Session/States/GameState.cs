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

/// <summary>
/// A phase of play. The state on top of the session's stack gets updates and input; every state of the session hears what
/// happens to entities.
/// </summary>
public abstract class GameState(GameStateIndex index)
{
    public GameStateIndex Index { get; } = index;

    public virtual void OnEnterState(IPlayGameController controller, object? param)
    {
    }

    /// <summary>It is on top again after another state was popped, with what that one hands back.</summary>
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

    /// <summary>When a level is loaded, and when its gravity has changed.</summary>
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

    /// <summary>
    /// The state of a copied session, as far as this one has come. Whatever points at the board has to point at the copy's.
    /// </summary>
    public virtual GameState CloneFor(IPlayGameController copy) => (GameState)MemberwiseClone();

    /// <summary>The session drops its stack with this state on it.</summary>
    public virtual void Dispose()
    {
    }
}
