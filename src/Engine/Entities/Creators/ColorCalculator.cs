namespace Dovudaz;

/// <summary>Draws colours by the level's weights.</summary>
public static class ColorCalculator
{
    /// <returns>The weight that the colour has this time.</returns>
    public delegate int ProbabilityModifier(int probability, ColorIndex color);

    /// <inheritdoc cref="CalculateRandomColor(IPlayGameController, NormalPieceGlobalSetting?, IReadOnlyCollection{ColorIndex}?)"/>
    public static ColorIndex CalculateRandomColor(IPlayGameController controller, IReadOnlyCollection<ColorIndex>? excludeColors = null) =>
        CalculateRandomColor(controller, SettingOf(controller), excludeColors);

    /// <summary>
    /// One draw. The excluded colours are allowed again when nothing else is left; without any weight there is no draw and
    /// no colour.
    /// </summary>
    public static ColorIndex CalculateRandomColor(
        IPlayGameController controller, NormalPieceGlobalSetting? setting, IReadOnlyCollection<ColorIndex>? excludeColors)
    {
        var counter = CalculateProbabilityCounter(controller, setting, excludeColors);
        return counter.IsValid ? counter.Get()
            : excludeColors is null ? ColorIndex.NONE
            : CalculateRandomColor(controller, setting, excludeColors: null);
    }

    public static ProbabilityCounter<ColorIndex> CalculateProbabilityCounter(
        IPlayGameController controller, NormalPieceGlobalSetting? setting, IReadOnlyCollection<ColorIndex>? excludeColors) =>
        CalculateProbabilityCounter(
            controller, setting, excludeColors is null ? (ProbabilityModifier?)null : (probability, color) => excludeColors.Contains(color) ? 0 : probability);

    /// <param name="modifier">Is asked for each colour that the level has.</param>
    public static ProbabilityCounter<ColorIndex> CalculateProbabilityCounter(
        IPlayGameController controller, NormalPieceGlobalSetting? setting, ProbabilityModifier? modifier)
    {
        var counter = new ProbabilityCounter<ColorIndex>(controller.Random);
        foreach (var (color, probability) in ColorsOf(setting)) counter.Add(modifier?.Invoke(probability, color) ?? probability, color);
        return counter;
    }

    /// <summary>The colours that come at all, with their weights.</summary>
    internal static IEnumerable<(ColorIndex Color, int Probability)> ColorsOf(NormalPieceGlobalSetting? setting)
    {
        var probabilities = setting?.Probabilities ?? [];
        for (var color = 0; color < probabilities.Length; color++)
        {
            if (probabilities[color] > 0) yield return (new(color), probabilities[color]);
        }
    }

    internal static NormalPieceGlobalSetting? SettingOf(IPlayGameController controller) =>
        controller.GetGlobalSetting<NormalPieceGlobalSetting>(GlobalSettingIndex.NORMAL_PIECE);
}
