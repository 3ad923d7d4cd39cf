using System.Globalization;

namespace Custom;

/// <summary>The words that the names of a <see cref="PieceLook"/> can hold.</summary>
public static class LookWords
{
    private static readonly string[] Colors = ["red", "yellow", "green", "blue", "purple", "orange", "skyblue"];

    /// <param name="name">
    /// With {c}: the first letter of the colour; {color}: the colour; {Color}: the same with a capital letter;
    /// {stage}: the hits that are left; {broken}: the same before the present hit; {type}: the display type;
    /// {line}: horizontal or vertical.
    /// </param>
    /// <param name="entity">Whose state is meant.</param>
    /// <param name="color">In place of its own colour.</param>
    public static string Fill(string name, Entity entity, ColorIndex? color = null)
    {
        if (!name.Contains('{')) return name;
        var colorName = NameOf(color ?? entity.GetColor());
        var stage = (entity as IDurability)?.Durability ?? 0;
        return name
            .Replace("{c}", colorName[..1], StringComparison.Ordinal)
            .Replace("{color}", colorName, StringComparison.Ordinal)
            .Replace("{Color}", char.ToUpperInvariant(colorName[0]) + colorName[1..], StringComparison.Ordinal)
            .Replace("{stage}", stage.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal)
            .Replace("{broken}", (stage + 1).ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal)
            .Replace("{type}", entity.DisplayType.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal)
            .Replace("{line}", entity is LinePiece { LineDirection: LineDirection.VERTICAL } ? "vertical" : "horizontal", StringComparison.Ordinal);
    }

    private static string NameOf(ColorIndex color) =>
        color == ColorIndex.RANDOM ? "random"
        : color == ColorIndex.ALL ? "all"
        : color.Value >= 0 && color.Value < Colors.Length ? Colors[color.Value]
        : "no_color";
}
