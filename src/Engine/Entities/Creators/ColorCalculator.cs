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
        var weights = GetWeights(controller);
        Span<int> allowed = stackalloc int[weights.Length];
        for (var color = 0; color < weights.Length; color++)
            allowed[color] = excludeColors?.Contains(new(color)) == true ? 0 : weights[color];

        var drawn = Draw(controller.Random, allowed);
        return drawn == ColorIndex.NONE && excludeColors is not null ? CalculateRandomColor(controller) : drawn;
    }

    /// <summary>A weight for each colour of the level.</summary>
    internal static int[] GetWeights(IPlayGameController controller) =>
        controller.GetGlobalSetting<NormalPieceGlobalSetting>(GlobalSettingIndex.NORMAL_PIECE)?.Probabilities ?? [];

    internal static ColorIndex Draw(DovudazRandom random, ReadOnlySpan<int> weights)
    {
        var total = 0;
        foreach (var weight in weights) total += weight;
        if (total == 0) return ColorIndex.NONE;

        var draw = random.Next(0, total);
        var color = 0;
        while ((draw -= weights[color]) >= 0) color++;
        return new(color);
    }
}
