namespace Custom;

/// <summary>Marks an offer that each player can buy only once.</summary>
internal sealed class OneTimeLabel : Part
{
    /// <param name="place">Place of the label, 148 × 36 units.</param>
    public OneTimeLabel(Box place) : base("OnlyOnce", place)
    {
        Add(new Image("label_dark") { TakesTouches = false });
        Add(new Thing("Text", Box.Fill(0, 2, 0, 0), new Label("Only once", 24, GameText.OnBoard)));
    }
}
