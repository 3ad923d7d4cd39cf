namespace Custom;

/// <summary>Marks an offer that doesn't come again for who has bought it.</summary>
internal sealed class OnlyOnce : Part
{
    /// <param name="place">148 × 36.</param>
    public OnlyOnce(Box place) : base("OnlyOnce", place)
    {
        Add(new Image("label_dark") { TakesTouches = false });
        Add(new Thing("Text", Box.Fill(0, 2, 0, 0), new Label("Only once", 24, GameText.OnBoard)));
    }
}
