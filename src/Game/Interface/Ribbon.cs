namespace Custom;

/// <summary>A title on a ribbon, dressed as the level is.</summary>
public sealed class Ribbon : Part
{
    private readonly Image _ribbon = new() { TakesTouches = false, Shape = ImageShape.Whole };
    private readonly Label _title;

    /// <param name="place">Where it hangs.</param>
    /// <param name="size">Of the letters.</param>
    /// <param name="title">That is shown at first, in the dress of normal levels.</param>
    public Ribbon(Box place, float size, string title = "") : base("Ribbon", place)
    {
        _title = new("", size);
        Show(title, ThemeHelper.Themes[Difficulty.NORMAL]);
        Add(_ribbon);
        Add(new Thing("Text", Box.Fill(0, place.Size.Y / 10, 0, 0), _title));
    }

    public void Show(string title, Theme theme)
    {
        _ribbon.Picture = World.Current.Pictures[theme.Title];
        (_title.Text, _title.Style) = (title, theme.OnTitle);
    }
}
