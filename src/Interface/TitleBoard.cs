namespace Custom;

/// <summary>A title on a board that is made for it.</summary>
public sealed class TitleBoard : Part
{
    private const float Width = 600;
    private const float Height = 200;

    /// <param name="picture">The picture of the board.</param>
    /// <param name="title">Short: it has the half of the board below its ornaments.</param>
    /// <param name="letters">Letters that can be read there.</param>
    /// <param name="y">How high its middle is, from that of what it hangs on.</param>
    /// <param name="scale">1 is 600 units wide.</param>
    public TitleBoard(string picture, string title, TextStyle letters, float y, float scale = 1) : base("Title", new Box(Width * scale, Height * scale, 0, y))
    {
        Add(new Image(picture) { TakesTouches = false });
        Add(new Thing("Text", new Box(380 * scale, 60 * scale, 0, -25 * scale), new Label(title, 52 * scale, letters)));
    }
}
