namespace Dovudaz;

/// <summary>Counts down time bombs. If one reaches 0, the level is lost unless all goals are met.</summary>
public class CheckTimeCountStep : AfterMatchStep
{
    /// <summary>Also true for creators that can make time bombs.</summary>
    public override bool IsValidForStep(Tile tile) => tile.HasEntity(EntityIndex.TIME_BOMB_PIECE)
        || tile.GetEntity<Creator>()?.Parameter.CreatorSelections?.Exists(
            selection => selection is { Selected: true, CreatedEntity.Index: EntityIndex.TIME_BOMB_PIECE }) == true;

    public override Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        var isTimeOver = false;
        foreach (var tile in controller.PlayingTiles)
        {
            if (tile.GetEntity<TimeBombPiece>() is not { } bomb) continue;

            if (bomb.JustCreated) bomb.JustCreated = false;
            else if (!timePaused) bomb.TimeCount--;

            controller.OnChangeEntity(tile, bomb);
            isTimeOver |= bomb.TimeCount <= 0;
        }

        if (isTimeOver && !controller.IsMissionCompleted()) controller.PushState(GameStateIndex.FAIL);
        return Finished;
    }
}
