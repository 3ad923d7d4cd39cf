namespace Custom;

/// <summary>A fruit for which events ask.</summary>
/// <param name="Tones">The tones in which it is painted.</param>
/// <param name="Plural">What the player calls several of it.</param>
public sealed record Fruit(FruitColor Tones, string Plural)
{
    private static readonly string[] Plurals = ["strawberries", "lemons", "pears", "blueberries"]; // by the numbers of their colours

    /// <summary>The same picture as on the board.</summary>
    public string Picture => $"block_{Tones.Letter}";

    /// <summary>The colour of what goes with it.</summary>
    public Color Color => Tones.Pure;

    public static Fruit Of(FruitEventController target) => new(FruitColor.All[target.CurrentColorIndex], Plurals[target.CurrentColorIndex]);
}
