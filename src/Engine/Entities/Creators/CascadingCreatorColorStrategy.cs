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
        var counter = ColorCalculator.CalculateProbabilityCounter(controller, ColorCalculator.SettingOf(controller), (probability, color) =>
            ModifyCalculatedProbability(landing is null ? probability : probability * (landing.Completes(color) ? rate : AllParts - rate), color, parentTile));
        if (counter.IsValid) return counter.Get();

        Debugger.Verbose("All Color is Excluded");
        return controller.CalculateRandomColor();
    }

    protected virtual int ModifyCalculatedProbability(int calculatedProbability, ColorIndex color, Tile parentTile) =>
        calculatedProbability;
}
