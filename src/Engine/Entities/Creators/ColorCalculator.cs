namespace Dovudaz;

/// <summary>Chooses random colors by the level's weights.</summary>
public static class ColorCalculator
{
    /// <returns>The weight to use for the color.</returns>
    public delegate int ProbabilityModifier(int probability, ColorIndex color);

    /// <inheritdoc cref="CalculateRandomColor(IPlayGameController, NormalPieceGlobalSetting?, IReadOnlyCollection{ColorIndex}?)"/>
    public static ColorIndex CalculateRandomColor(IPlayGameController controller, IReadOnlyCollection<ColorIndex>? excludeColors = null) =>
        CalculateRandomColor(controller, SettingOf(controller), excludeColors);

    /// <summary>
    /// Chooses one color. If the level uses only excluded colors, they are allowed after all. If no weight is above 0, returns
    /// <see cref="ColorIndex.NONE"/> without using a random number.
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

    /// <param name="modifier">Called for each color that the level uses.</param>
    public static ProbabilityCounter<ColorIndex> CalculateProbabilityCounter(
        IPlayGameController controller, NormalPieceGlobalSetting? setting, ProbabilityModifier? modifier)
    {
        var counter = new ProbabilityCounter<ColorIndex>(controller.Random);
        foreach (var (color, probability) in ColorsOf(setting)) counter.Add(modifier?.Invoke(probability, color) ?? probability, color);
        return counter;
    }

    /// <summary>Colors that the level uses, with their weights.</summary>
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
