namespace Custom;

/// <summary>The page of a tab: rows on a panel, below a larger part. Its height is that of its content.</summary>
internal abstract class SocialPage : Part
{
    private const float Frame = 66; // height of the panel without the rows

    /// <param name="rowHeight">Height of a row, including the gap to the next one.</param>
    protected SocialPage(string name, float topHeight, float rowHeight, int rowCount)
        : base(name, new Box(Canvas.Width, topHeight + rowCount * rowHeight + Frame))
    {
        TopHeight = topHeight;
        Rows = new("Rows", Box.Fill(10, 0, 10, topHeight), new Image("panel") { TakesTouches = false }, new Column(gap: 4));
    }

    /// <summary>Height of the part above the panel.</summary>
    public float TopHeight { get; }

    /// <summary>Distance from the top to the content that the player should see first, such as their own row.</summary>
    public float HighlightOffset { get; protected init; }

    /// <summary>The panel with the rows. It may overlap the part above it.</summary>
    protected Thing Rows { get; }
}
