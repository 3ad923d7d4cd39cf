namespace Custom;

/// <summary>A title on a ribbon, dressed as the level is.</summary>
public sealed class TitleHolder : Part
{
    private const float EndsShare = 0.46f; // of the height: where the ribbon folds back

    private readonly Image _ribbon = new() { TakesTouches = false };
    private readonly Label _title;

    /// <param name="place">Where it hangs. The ribbon keeps its shape and is stretched to the width.</param>
    /// <param name="size">The size of the letters.</param>
    /// <param name="title">That is shown at first, in the dress of normal levels.</param>
    /// <param name="margin">The room on both sides of it, where more than the folds shall stay free.</param>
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
