namespace Custom;

/// <summary>The number of coins that the same money usually buys, crossed out.</summary>
internal sealed class CrossedOutCoins : Part
{
    /// <param name="place">Place of the number.</param>
    public CrossedOutCoins(int coins, Box place) : base("Usual", place)
    {
        Add(new Label($"{coins:N0}", place.Size.Y, GameText.OnCream));
        Add(new Thing("Line", new Box(place.Size.X, place.Size.Y / 10), Line()) { Angle = 12 });
    }

    private static Image Line()
    {
        var line = Image.Of(Color.Parse("#E0314B"));
        line.TakesTouches = false;
        return line;
    }
}
