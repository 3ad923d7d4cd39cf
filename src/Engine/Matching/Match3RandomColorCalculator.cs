using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>Chooses colors for the entities whose color is random.</summary>
public interface IRandomColorCalculator
{
    void Calculate(IPlayGameController controller);
}

/// <summary>
/// Chooses the colors so that the board has no match yet, but a possible move. Works on a copy of the session, so that the
/// number of attempts doesn't change the session's random numbers.
/// </summary>
public class Match3RandomColorCalculator : IRandomColorCalculator
{
    private const int Attempts = 100;

    /// <summary>Maximum number of tries per entity to find a color without a match. The last color stays.</summary>
    protected virtual int MaxTriesPerEntity => 100;

    public void Calculate(IPlayGameController controller)
    {
        if (!controller.Tiles.Exists(HasRandomColor)) return;

        using var copy = controller.Clone();
        var section = copy.CurrentCameraDetailParameter;
        for (var attempt = 1; attempt <= Attempts; attempt++)
        {
            copy.ChangeCamera(null); // the whole board, to avoid matches also in sections that are played later
            foreach (var tile in copy.Tiles) PickColors(copy, tile);
            copy.ChangeCamera(section);
            if (InteractionHelper.IsInteractable(copy)) break;
            if (attempt == Attempts) Debugger.Warning("Cannot Found Matchable Color Combination");
            else copy.CloneTilesFrom(controller);
        }

        controller.CopyColorFrom(copy);
    }

    private static bool HasRandomColor(Tile tile)
    {
        foreach (var entity in tile.Entities)
        {
            if (entity is IColor colored && colored.Color == ColorIndex.RANDOM) return true;
        }

        return false;
    }

    private void PickColors(IPlayGameController copy, Tile tile)
    {
        foreach (var entity in tile.Entities)
        {
            if (entity is not IColor colored || colored.Color != ColorIndex.RANDOM) continue;

            var tries = 0;
            do colored.Color = copy.CalculateRandomColor();
            while (++tries < MaxTriesPerEntity && InteractionHelper.HasMatch(copy, tile));
        }
    }
}

/// <summary>Colors for the tap game. The board may have matches; only a move must exist.</summary>
public class SameMatchRandomColorCalculator : Match3RandomColorCalculator
{
    protected override int MaxTriesPerEntity => 1;
}
