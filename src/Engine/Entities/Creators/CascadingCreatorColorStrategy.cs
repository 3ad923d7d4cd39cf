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
        var levelWeights = ColorCalculator.GetWeights(controller);
        var rate = controller.GetCascadingRate();
        var landing = rate is >= 0 and <= AllParts ? new LandingPlace(dropToTile) : null;
        Span<int> weights = stackalloc int[levelWeights.Length];
        for (var i = 0; i < weights.Length; i++)
        {
            var color = new ColorIndex(i);
            var parts = landing is null ? 1 : landing.Completes(color) ? rate : AllParts - rate;
            if (levelWeights[i] > 0) weights[i] = ModifyCalculatedProbability(levelWeights[i] * parts, color, parentTile);
        }

        var drawn = ColorCalculator.Draw(controller.Random, weights);
        if (drawn != ColorIndex.NONE) return drawn;

        Debugger.Verbose("All Color is Excluded");
        return controller.CalculateRandomColor();
    }

    protected virtual int ModifyCalculatedProbability(int calculatedProbability, ColorIndex color, Tile parentTile) =>
        calculatedProbability;
}
