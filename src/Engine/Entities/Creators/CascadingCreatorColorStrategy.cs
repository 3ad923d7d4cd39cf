using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>
/// Lets new pieces fall into matches as often as the session's cascading rate says. One draw a piece, whatever the rate.
/// </summary>
public class CascadingCreatorColorStrategy : ICreatorColorStrategy
{
    private const int AllParts = 100;

    public virtual ColorIndex CalculateRandomColor(IPlayGameController controller, Tile parentTile, Tile dropToTile)
    {
        var rate = controller.GetCascadingRate();
        var landing = rate is >= 0 and <= AllParts ? new LandingPlace(dropToTile) : null;
        var probabilities = ColorCalculator.SettingOf(controller)?.Probabilities ?? [];
        Span<int> modified = stackalloc int[probabilities.Length]; // for each new piece of each game that is tried out
        for (var i = 0; i < modified.Length; i++)
        {
            var color = new ColorIndex(i);
            var parts = landing is null ? 1 : landing.Completes(color) ? rate : AllParts - rate;
            if (probabilities[i] > 0) modified[i] = ModifyCalculatedProbability(probabilities[i] * parts, color, parentTile);
        }

        var drawn = controller.Random.Pick(modified);
        if (drawn >= 0) return new(drawn);

        Debugger.Verbose("All Color is Excluded");
        return controller.CalculateRandomColor();
    }

    protected virtual int ModifyCalculatedProbability(int calculatedProbability, ColorIndex color, Tile parentTile) =>
        calculatedProbability;
}
