namespace Dovudaz;

/// <summary>What a turn-end step comes to.</summary>
public enum StepResult
{
    FINISHED = 0,

    /// <summary>The board has to settle again, as after every step.</summary>
    NEED_REFRESH = 1,

    /// <summary>The board settles no sooner than the next frame.</summary>
    WAIT_UPDATE = 2,

    /// <summary>The level is lost.</summary>
    GAME_OVER = 3,

    /// <summary>When the board has settled, the same step looks at it once more.</summary>
    REPEAT = 4,
}

/// <summary>
/// Work that the board does by itself after every settled move and once before the first. A step marks the tiles whose
/// contents it changes <see cref="Tile.Checked"/>; otherwise the board counts as settled still.
/// </summary>
/// <param name="kinds">What the step works on; none for one that concerns all tiles.</param>
public abstract class AfterMatchStep(params EntityIndex[] kinds)
{
    protected static readonly Task<StepResult> Finished = Task.FromResult(StepResult.FINISHED);

    /// <summary>Whether the step concerns a tile.</summary>
    public virtual bool IsValidForStep(Tile tile)
    {
        foreach (var kind in kinds)
        {
            if (tile.HasEntity(kind)) return true;
        }

        return kinds.Length == 0;
    }

    /// <summary>Whether the step concerns the level as a whole, whatever lies on its tiles.</summary>
    public virtual bool IsValidForStep(IPlayGameController controller) => false;

    /// <param name="timePaused">No move was made: what happens once a turn is left out.</param>
    public abstract Task<StepResult> Activate(IPlayGameController controller, bool timePaused);

    /// <summary>An entity was hit, at any time.</summary>
    public virtual void OnHitEntity(Entity entity)
    {
    }

    public virtual void OnDestroyEntity(Tile tile, Entity entity)
    {
    }

    /// <summary>
    /// The step of a copied session. One that remembers tiles or entities between turns has to find the copy's; lists are
    /// not to be shared.
    /// </summary>
    public virtual AfterMatchStep CloneFor(IPlayGameController copy) => (AfterMatchStep)MemberwiseClone();
}
