namespace Custom;

/// <summary>Title on a ribbon, whose colors depend on the level's difficulty.</summary>
public sealed class TitleHolder : Part
{
    private const float EndsShare = 0.46f; // width of each folded end, as a share of the ribbon's height

    private readonly Image _ribbon = new() { TakesTouches = false };
    private readonly Label _title;

    /// <param name="place">Place of the ribbon, which is stretched to the width.</param>
    /// <param name="title">Initial title, in the theme of normal levels.</param>
    /// <param name="margin">Minimum space on both sides of the title.</param>
    public TitleHolder(Box place, float size, string title = "", float margin = 0) : base("Title", place)
    {
        _title = new("", size) { Shrinks = true };
        SetTitle(title, ThemeHelper.Themes[Difficulty.NORMAL]);
        Add(_ribbon);
        var ends = Math.Max(margin, place.Size.Y * EndsShare);
        Add(new Thing("Text", Box.Fill(ends, place.Size.Y / 10, ends, 0), _title));
    }

    public void UpdateLevelTitle(int level) => SetTitle($"Level {level}", ThemeHelper.GetTheme(level));

    public void SetTitle(string title, Theme theme)
    {
        _ribbon.Picture = World.Current.Pictures[theme.Title];
        (_title.Text, _title.Style) = (title, theme.OnTitle);
    }
}
