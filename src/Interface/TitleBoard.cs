namespace Custom;

/// <summary>Title on a decorated board.</summary>
public sealed class TitleBoard : Part
{
    private const float Width = 600;
    private const float Height = 200;

    /// <param name="title">Must be short, because only the lower half of the board has room for it.</param>
    /// <param name="y">Distance of the board's center above the parent's center.</param>
    /// <param name="scale">At 1, the board is 600 canvas units wide.</param>
    public TitleBoard(string picture, string title, TextStyle textStyle, float y, float scale = 1) : base("Title", new Box(Width * scale, Height * scale, 0, y))
    {
        Add(new Image(picture) { TakesTouches = false });
        Add(new Thing("Text", new Box(380 * scale, 60 * scale, 0, -25 * scale), new Label(title, 52 * scale, textStyle)));
    }
}
