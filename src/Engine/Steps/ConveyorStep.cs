using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>Moves everything on the conveyor belts by one tile, all belts at once. A belt that is blocked anywhere doesn't move.</summary>
public class ConveyorStep() : AfterMatchStep(EntityIndex.NORMAL_CONVEYOR, EntityIndex.CLOCKWISE_CONVEYOR, EntityIndex.COUNTER_CLOCKWISE_CONVEYOR)
{
    public override async Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        if (timePaused) return StepResult.FINISHED;

        var ends = controller.Tiles.FindAll(tile => ConveyorOn(tile)?.Type == PathType.END);
        if (ends.Count == 0) return StepResult.FINISHED;

        List<Tile[]> belts = [];
        while (ends is [var end, ..])
        {
            ends.RemoveAt(0);
            if (FindBelt(controller, end, ends) is not { } belt || !HasRoom(belt)) continue;

            Advance(belt);
            belts.Add(belt);
        }

        foreach (var tile in belts.SelectMany(belt => belt)) tile.Lock();
        if (controller.View is { } view) await view.OnConveyor(belts);
        foreach (var tile in belts.SelectMany(belt => belt)) tile.Unlock();
        return StepResult.WAIT_UPDATE;
    }

    /// <summary>
    /// Returns the tiles of a belt from its end back to its beginning, followed by the belts that feed it, or null if it can't move. Removes
    /// the ends of the feeding belts from <paramref name="ends"/>.
    /// </summary>
    private static Tile[]? FindBelt(IPlayGameController controller, Tile end, List<Tile> ends)
    {
        List<Tile> belt = [];
        Tile? tile = end;
        while (true)
        {
            if (tile is null || !CanConveyor(tile) || ConveyorOn(tile) is not { } conveyor || belt.Contains(tile)) return null;

            belt.Add(tile);
            if (conveyor.Type != PathType.BEGIN)
            {
                tile = controller.GetConveyorTile(tile, isPrev: true);
                continue;
            }

            var (from, to) = (conveyor.TargetIndex, ConveyorOn(end)!.TargetIndex);
            if (from == to || from == 0 || to == 0) return [.. belt];

            tile = ends.Find(other => ConveyorOn(other)!.TargetIndex == from);
            if (tile is null) Debugger.Warning($"Conveyor Not Found: {from}");
            else ends.Remove(tile);
        }
    }

    private static bool CanConveyor(Tile tile) => !tile.IsLocked() && tile.CanMoveOnConveyor();

    private static IConveyor? ConveyorOn(Tile tile) => tile.GetEntity(Layer.CONVEYOR) as IConveyor;

    /// <summary>True if no entity that stays on its tile blocks one that moves.</summary>
    private static bool HasRoom(Tile[] belt)
    {
        for (var i = 0; i < belt.Length; i++)
        {
            if (!belt[i].HasRoomFor(belt[(i + 1) % belt.Length], EntityRules.CanMoveOnConveyor, EntityRules.None)) return false;
        }

        return true;
    }

    private static void Advance(Tile[] belt)
    {
        var loads = Array.ConvertAll(belt, tile => tile.DetachCanMoveOnConveyorEntities());
        for (var i = 0; i < belt.Length; i++)
        {
            var load = loads[(i + 1) % belt.Length];
            foreach (var rect in load.OfType<IRect>()) rect.SetPivot(belt[i]);
            belt[i].AddOrUpdateEntities(load);
        }
    }
}
