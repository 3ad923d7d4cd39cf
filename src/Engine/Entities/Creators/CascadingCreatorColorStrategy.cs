using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>
/// Chooses the colors of new pieces. Multiplies the weights of colors that would match where the piece lands by the cascading rate (0 to 100), and
/// those of other colors by 100 minus the rate: 50 changes nothing. Draws one random number per piece.
/// </summary>
public class CascadingCreatorColorStrategy : ICreatorColorStrategy
{
    private const int Percent = 100;

    public virtual ColorIndex CalculateRandomColor(IPlayGameController controller, Tile parentTile, Tile dropToTile)
    {
        var rate = controller.GetCascadingRate();
        var landing = rate is >= 0 and <= Percent ? new LandingPlace(dropToTile) : null;
        var probabilities = ColorCalculator.SettingOf(controller)?.Probabilities ?? [];
        Span<int> modified = stackalloc int[probabilities.Length]; // on the stack, because the solver creates very many pieces
        for (var i = 0; i < modified.Length; i++)
        {
            var color = new ColorIndex(i);
            var factor = landing is null ? 1 : landing.Completes(color) ? rate : Percent - rate;
            if (probabilities[i] > 0) modified[i] = ModifyCalculatedProbability(probabilities[i] * factor, color, parentTile);
        }

        var picked = controller.Random.Pick(modified);
        if (picked >= 0) return new(picked);

        Debugger.Verbose("All Color is Excluded");
        return controller.CalculateRandomColor();
    }

    protected virtual int ModifyCalculatedProbability(int calculatedProbability, ColorIndex color, Tile parentTile) =>
        calculatedProbability;
}
