namespace Custom;

/// <summary>What the same money buys otherwise.</summary>
internal sealed class StruckOut : Part
{
    /// <param name="coins">How many.</param>
    /// <param name="place">The place of the number.</param>
    public StruckOut(int coins, Box place) : base("Usual", place)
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
