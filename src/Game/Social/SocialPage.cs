namespace Custom;

/// <summary>What one of the tabs leads to: rows on a panel, below something that is larger. It is as high as all of that.</summary>
internal abstract class SocialPage : Part
{
    private const float Frame = 66; // of the panel, above and below the rows together

    /// <param name="name">The name of its thing.</param>
    /// <param name="topHeight">The height of what stands above the panel.</param>
    /// <param name="rowHeight">The height of a row with the gap to the next.</param>
    /// <param name="rowCount">How many rows will be there.</param>
    protected SocialPage(string name, float topHeight, float rowHeight, int rowCount)
        : base(name, new Box(Canvas.Width, topHeight + rowCount * rowHeight + Frame))
    {
        TopHeight = topHeight;
        Rows = new("Rows", Box.Fill(10, 0, 10, topHeight), new Image("panel") { TakesTouches = false }, new Column(gap: 4));
    }

    /// <summary>The height of what stands above the panel.</summary>
    public float TopHeight { get; }

    /// <summary>How far below its top the player finds what concerns him most.</summary>
    public float Interest { get; protected init; }

    /// <summary>The panel. It may lie over what stands above it.</summary>
    protected Thing Rows { get; }
}
