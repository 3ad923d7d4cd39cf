namespace Dovudaz;

/// <summary>Moves the contents of each switch panel to the next panel with the same group number, and from the last panel to the first.</summary>
public class CheckSwitchStep() : AfterMatchStep(EntityIndex.SWITCH_PANEL)
{
    public override async Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        if (timePaused) return StepResult.FINISHED;

        var panels = controller.PlayingTiles.FindAll(IsValidForStep);
        List<Task> moves = [];
        foreach (var first in panels.FindAll(tile => GetPanel(tile)!.Order == 1))
            SwitchTiles(controller, first, panels.FindAll(tile => GetPanel(tile)!.Group == GetPanel(first)!.Group), moves);
        await Task.WhenAll(moves);
        return StepResult.FINISHED;
    }

    private static void SwitchTiles(IPlayGameController controller, Tile first, List<Tile> group, List<Task> moves)
    {
        if (!group.TrueForAll(CanSwitch)) return;

        List<Tile> ring = [first];
        while (group.Find(tile => GetPanel(tile)!.Order == ring.Count + 1) is { } next) ring.Add(next);
        if (ring.Count == 1) return;

        var moving = first.DetachCanMoveEntities();
        for (var i = 0; i < ring.Count; i++)
        {
            var target = ring[(i + 1) % ring.Count];
            var replaced = controller.MoveEntities(target, moving);
            moves.Add(controller.OnMoveEntitiesAsync(ring[i], target, moving));
            moving = replaced;
        }
    }

    // A fixed piece would block the piece that arrives, and a large piece also covers tiles without a panel.
    private static bool CanSwitch(Tile tile) =>
        tile.CanMove() && tile.Piece?.CanMove() != false && tile.GetMovableRect() is not ({ Width: > 1 } or { Height: > 1 });

    private static GroupAndOrderParameter? GetPanel(Tile tile) =>
        tile.GetEntity(EntityIndex.SWITCH_PANEL)?.GetParameter() as GroupAndOrderParameter;
}
