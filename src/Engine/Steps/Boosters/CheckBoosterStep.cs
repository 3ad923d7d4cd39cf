namespace Dovudaz;

/// <summary>Places the boosters that the player chose before the level. Boosters that don't find a normal piece to replace wait for the next turn.</summary>
public class CheckBoosterStep : AfterMatchStep, IBoosterCreatorListener
{
    private Queue<Entity> _boosterEntities = [];

    /// <param name="entity">This object itself is placed on the board, not a copy.</param>
    public void AddBooster(Entity entity) => _boosterEntities.Enqueue(entity);

    public override bool IsValidForStep(IPlayGameController controller) => true;

    public override async Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        if (CanCreate(controller)) await BoosterCreator.Create(controller, this, CreateBoosterReason.BOOSTER_STEP);
        return StepResult.FINISHED;
    }

    public override AfterMatchStep CloneFor(IPlayGameController copy)
    {
        var clone = (CheckBoosterStep)base.CloneFor(copy);
        clone._boosterEntities = new(_boosterEntities.Select(entity => entity.Clone()));
        return clone;
    }

    public virtual bool CanCreate(IPlayGameController controller) => _boosterEntities.Count > 0;

    /// <summary>A booster with a random color takes the color of the piece that it replaces.</summary>
    public virtual Entity? GetCreateEntity(IPlayGameController controller, Tile tile)
    {
        var entity = _boosterEntities.Peek();
        if (entity is IColor colored && colored.Color == ColorIndex.RANDOM) colored.Color = tile.GetColor();
        return entity;
    }

    public virtual Task AfterCreateBooster(CancellationToken cancellationToken)
    {
        _boosterEntities.Dequeue();
        return Task.CompletedTask;
    }

    public virtual int GetBonusScore() => 0;
}
