namespace Custom;

/// <summary>Color of a fruit, with the shades in which pieces and effects of this color are drawn.</summary>
/// <param name="Index">Index of the color on the board.</param>
/// <param name="Light">Color of highlights.</param>
/// <param name="Pure">The color itself.</param>
/// <param name="Deep">Color of outlines and shadows.</param>
/// <param name="Score">Color of the score text.</param>
public sealed record FruitColor(int Index, Color Light, Color Pure, Color Deep, Color Score)
{
    /// <summary>The six fruit colors, ordered by color index.</summary>
    public static readonly FruitColor[] All =
    [
        new(0, Color.Parse("#FF9C92"), Color.Parse("#F23B4E"), Color.Parse("#A8122F"), Color.Parse("#FF3823")),
        new(1, Color.Parse("#FFF3A0"), Color.Parse("#FFCB1F"), Color.Parse("#C07A00"), Color.Parse("#FFE42F")),
        new(2, Color.Parse("#CBF58A"), Color.Parse("#5CC63A"), Color.Parse("#1F7A2C"), Color.Parse("#82FF26")),
        new(3, Color.Parse("#A3DBFF"), Color.Parse("#3A8DF2"), Color.Parse("#1A4AA8"), Color.Parse("#28D6FF")),
        new(4, Color.Parse("#E5B6FF"), Color.Parse("#A54BE0"), Color.Parse("#5F1D9C"), Color.Parse("#FB37FF")),
        new(5, Color.Parse("#FFD29A"), Color.Parse("#FF8A1E"), Color.Parse("#B84A00"), Color.Parse("#FFA823")),
    ];

    /// <summary>Name with a capital letter, as in the names of effects.</summary>
    public string Name { get; } = CustomColorIndex.Names[Index];

    /// <summary>Letter that stands for the color in the names of pictures.</summary>
    public string Letter { get; } = CustomColorIndex.Names[Index][..1].ToLowerInvariant();

    /// <summary>Returns null if the color doesn't belong to a fruit.</summary>
    public static FruitColor? Of(ColorIndex color) => color.IsReal && color.Value < All.Length ? All[color.Value] : null;

    /// <summary>Returns the color's name as in the names of effects, such as "Red". "Yellow" if no fruit has this color.</summary>
    public static string NameOf(ColorIndex color) => (Of(color) ?? All[1]).Name;
}
