namespace Custom;

/// <summary>The three tones in which everything of one colour is painted.</summary>
/// <param name="Name">With a capital letter, as in the names of effects.</param>
/// <param name="Light">Where light falls.</param>
/// <param name="Pure">The colour itself.</param>
/// <param name="Deep">Outlines and shadows.</param>
public sealed record FruitColor(string Name, Color Light, Color Pure, Color Deep)
{
    /// <summary>In the order of the colours of the board.</summary>
    public static readonly FruitColor[] All =
    [
        new("Red", Color.Parse("#FF9C92"), Color.Parse("#F23B4E"), Color.Parse("#A8122F")),
        new("Yellow", Color.Parse("#FFF3A0"), Color.Parse("#FFCB1F"), Color.Parse("#C07A00")),
        new("Green", Color.Parse("#CBF58A"), Color.Parse("#5CC63A"), Color.Parse("#1F7A2C")),
        new("Blue", Color.Parse("#A3DBFF"), Color.Parse("#3A8DF2"), Color.Parse("#1A4AA8")),
        new("Purple", Color.Parse("#E5B6FF"), Color.Parse("#A54BE0"), Color.Parse("#5F1D9C")),
        new("Orange", Color.Parse("#FFD29A"), Color.Parse("#FF8A1E"), Color.Parse("#B84A00")),
    ];

    /// <summary>As in the names of pictures.</summary>
    public string Letter { get; } = Name[..1].ToLowerInvariant();

    /// <summary>Null where no single fruit is meant.</summary>
    public static FruitColor? Of(ColorIndex color) => color.IsReal && color.Value < All.Length ? All[color.Value] : null;

    /// <summary>The name for effects. What has no colour of its own is golden.</summary>
    public static string NameOf(ColorIndex color) => (Of(color) ?? All[1]).Name;
}
