namespace Dovudaz;

/// <summary>Changes pieces in place once per turn, such as their color, then waits for the view's animations.</summary>
public abstract class PanelStep(params EntityIndex[] kinds) : AfterMatchStep(kinds)
{
    public override Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        if (timePaused) return Finished;

        var animations = new PendingTasks();
        foreach (var tile in GetTiles(controller))
        {
            if (!IsValidForStep(tile) || Change(controller, tile) is not { } animation) continue;

            tile.Checked = true;
            animations.Add(animation);
        }

        return animations.All.IsCompletedSuccessfully ? Finished : End(animations.All);
    }

    protected virtual List<Tile> GetTiles(IPlayGameController controller) => controller.Tiles;

    /// <summary>Changes the piece on the tile if necessary. Returns the animation, or null if nothing has changed.</summary>
    protected abstract Task? Change(IPlayGameController controller, Tile tile);

    private static async Task<StepResult> End(Task animations)
    {
        await animations;
        return StepResult.FINISHED;
    }
}
