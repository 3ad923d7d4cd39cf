namespace Dovudaz;

/// <summary>Draws colours by the level's weights.</summary>
public static class ColorCalculator
{
    /// <summary>
    /// One draw. The excluded colours are allowed again when nothing else is left; without any weight there is no draw and
    /// no colour.
    /// </summary>
    public static ColorIndex CalculateRandomColor(IPlayGameController controller, IReadOnlyCollection<ColorIndex>? excludeColors = null)
    {
        var weights = controller.GetGlobalSetting<NormalPieceGlobalSetting>(GlobalSettingIndex.NORMAL_PIECE)?.Probabilities ?? [];
        var total = 0;
        for (var color = 0; color < weights.Length; color++)
        {
            if (excludeColors?.Contains(new(color)) != true) total += weights[color];
        }

        if (total == 0) return excludeColors is null ? ColorIndex.NONE : CalculateRandomColor(controller);

        var draw = controller.Random.Next(0, total);
        for (var color = 0; ; color++)
        {
            if (excludeColors?.Contains(new(color)) == true) continue;

            draw -= weights[color];
            if (draw < 0) return new(color);
        }
    }
}

/// <summary>Which colour a new piece gets.</summary>
public interface ICreatorColorStrategy
{
    ColorIndex CalculateRandomColor(IPlayGameController controller, Tile parentTile, Tile dropToTile);
}

/// <summary>By the level's weights and nothing else.</summary>
public sealed class SimpleCreatorColorStrategy : ICreatorColorStrategy
{
    public ColorIndex CalculateRandomColor(IPlayGameController controller, Tile parentTile, Tile dropToTile) =>
        controller.CalculateRandomColor();
}
