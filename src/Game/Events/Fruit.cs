namespace Custom;

/// <summary>A fruit that events ask the player to collect.</summary>
/// <param name="Tones">Colors in which the fruit is painted.</param>
/// <param name="Plural">Plural of its name, for texts.</param>
public sealed record Fruit(FruitColor Tones, string Plural)
{
    private static readonly string[] Plurals = ["strawberries", "lemons", "pears", "blueberries"]; // in the order of the color indexes

    /// <summary>Name of the picture, the same as on the board.</summary>
    public string Picture => $"block_{Tones.Letter}";

    /// <summary>Color of things that belong to the fruit, such as a ribbon.</summary>
    public Color Color => Tones.Pure;

    public static Fruit Of(FruitEventController controller) => new(FruitColor.All[controller.CurrentColorIndex], Plurals[controller.CurrentColorIndex]);
}
