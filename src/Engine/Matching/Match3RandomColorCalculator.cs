using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>Gives colours to the entities whose colour is still to be drawn.</summary>
public interface IRandomColorCalculator
{
    void Calculate(IPlayGameController controller);
}

/// <summary>
/// Colours the board so that nothing matches yet and a move exists. It draws on a copy: the session's own draws do not
/// depend on how long it takes.
/// </summary>
public class Match3RandomColorCalculator : IRandomColorCalculator
{
    private const int Attempts = 100;

    /// <summary>So often at most a colour is drawn for one entity while its tile matches. The last one stays.</summary>
    protected virtual int DrawsPerEntity => 100;

    public void Calculate(IPlayGameController controller)
    {
        if (!controller.Tiles.Exists(HasOpenColor)) return;

        using var copy = controller.Clone();
        var section = copy.CurrentCameraDetailParameter;
        for (var attempt = 1; attempt <= Attempts; attempt++)
        {
            copy.ChangeCamera(null); // nothing shall match in later sections either, when play comes there
            foreach (var tile in copy.Tiles) DrawColors(copy, tile);
            copy.ChangeCamera(section);
            if (InteractionHelper.IsInteractable(copy)) break;
            if (attempt == Attempts) Debugger.Warning("Cannot Found Matchable Color Combination");
            else copy.CloneTilesFrom(controller);
        }

        controller.CopyColorFrom(copy);
    }

    private static bool HasOpenColor(Tile tile)
    {
        foreach (var entity in tile.Entities)
        {
            if (entity is IColor colored && colored.Color == ColorIndex.RANDOM) return true;
        }

        return false;
    }

    private void DrawColors(IPlayGameController copy, Tile tile)
    {
        foreach (var entity in tile.Entities)
        {
            if (entity is not IColor colored || colored.Color != ColorIndex.RANDOM) continue;

            var draws = 0;
            do colored.Color = copy.CalculateRandomColor();
            while (++draws < DrawsPerEntity && InteractionHelper.HasMatch(copy, tile));
        }
    }
}

/// <summary>For the tap game: matches may stand on the board, only a move has to exist.</summary>
public class SameMatchRandomColorCalculator : Match3RandomColorCalculator
{
    protected override int DrawsPerEntity => 1;
}
