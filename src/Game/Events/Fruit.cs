namespace Custom;

/// <summary>A fruit for which events ask.</summary>
/// <param name="Picture">As on the board.</param>
/// <param name="Plural">As the player calls it.</param>
/// <param name="Color">Of what goes with it.</param>
public sealed record Fruit(string Picture, string Plural, Color Color)
{
    /// <summary>By the numbers of their colours.</summary>
    private static readonly Fruit[] All =
    [
        new("block_r", "strawberries", Color.Parse("#F2404E")),
        new("block_y", "lemons", Color.Parse("#FFC928")),
        new("block_g", "pears", Color.Parse("#6CC83C")),
        new("block_b", "blueberries", Color.Parse("#4A8DF0")),
    ];

    public static Fruit Of(FruitEventController target) => All[target.CurrentColorIndex];
}
