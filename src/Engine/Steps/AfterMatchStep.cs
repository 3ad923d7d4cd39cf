namespace Dovudaz;

/// <summary>Tells the board what to do after a turn-end step.</summary>
public enum StepResult
{
    FINISHED = 0,

    /// <summary>The board has to settle before the next step.</summary>
    NEED_REFRESH = 1,

    /// <summary>Like <see cref="NEED_REFRESH"/>, but the board starts to settle only in the next frame.</summary>
    WAIT_UPDATE = 2,

    GAME_OVER = 3,

    /// <summary>The same step runs again after the board has settled.</summary>
    REPEAT = 4,
}

/// <summary>
/// An action that the board performs after every settled move, and once before the first. A step must set <see cref="Tile.Checked"/> on tiles
/// whose contents it changes; otherwise the board still counts as settled.
/// </summary>
/// <param name="kinds">Entity kinds that the step works on. Empty if it concerns all tiles.</param>
public abstract class AfterMatchStep(params EntityIndex[] kinds)
{
    protected static readonly Task<StepResult> Finished = Task.FromResult(StepResult.FINISHED);

    /// <summary>True if the step concerns the tile.</summary>
    public virtual bool IsValidForStep(Tile tile)
    {
        foreach (var kind in kinds)
        {
            if (tile.HasEntity(kind)) return true;
        }

        return kinds.Length == 0;
    }

    /// <summary>True if the step concerns the whole level, regardless of its tiles.</summary>
    public virtual bool IsValidForStep(IPlayGameController controller) => false;

    /// <param name="timePaused">No move was made: skip everything that happens once per turn.</param>
    public abstract Task<StepResult> Activate(IPlayGameController controller, bool timePaused);

    /// <summary>Called for every hit in the session, not only while the step runs.</summary>
    public virtual void OnHitEntity(Entity entity)
    {
    }

    public virtual void OnDestroyEntity(Tile tile, Entity entity)
    {
    }

    /// <summary>
    /// Creates the same step for a cloned session. A step that stores tiles or entities between turns must replace them with the clone's.
    /// Lists must not be shared.
    /// </summary>
    public virtual AfterMatchStep CloneFor(IPlayGameController copy) => (AfterMatchStep)MemberwiseClone();
}
