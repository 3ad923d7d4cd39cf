namespace Custom;

/// <summary>Background of a popup, with a ribbon for the title and an optional red close button. Ribbon and frame depend on the level's difficulty.</summary>
public sealed class Panel : Part
{
    private const float RibbonHeight = 118;
    private const float Overhang = 23; // distance by which the ribbon is wider than the panel, on each side
    private const float TitleMargin = 100; // space on both sides of the title, because the close button is in the corner

    private readonly Image _background = new("panel");
    private readonly TitleHolder _title;

    public Panel(Box place, params ReadOnlySpan<Thing> parts) : base("Panel", place)
    {
        _title = new(Box.Top(place.Size.X + 2 * Overhang, RibbonHeight, y: -RibbonHeight / 2), size: 56, margin: TitleMargin);
        Add(_background);
        Add(_title.Thing);
        Add(parts);
    }

    public string Title { init => Show(value); }

    /// <summary>Hides the ribbon, for a panel that opens above another one with a ribbon.</summary>
    public bool HidesRibbon { init => _title.Thing.Active = !value; }

    /// <summary>Adds the close button with this action.</summary>
    public Action CloseAction
    {
        init => Add(CloseButton = new Thing("Close", Box.TopRight(76, 80, x: -14, y: -54), new Image("button_red_round"), new CustomButton(value)));
    }

    /// <summary>Title on a decorated board. It replaces the ribbon.</summary>
    public TitleBoard Board
    {
        set
        {
            _title.Thing.Active = false;
            Thing.Add(value);
            value.Thing.Index = 0; // draws the board behind the close button
        }
    }

    public Thing? CloseButton { get; private set; }

    public void UpdateLevelTitle(int level) => Show($"Level {level}", ThemeHelper.GetTheme(level));

    /// <param name="theme">Null for the theme of normal levels.</param>
    public void Show(string title, Theme? theme = null)
    {
        theme ??= ThemeHelper.Themes[Difficulty.NORMAL];
        _background.Picture = World.Current.Pictures[theme.Panel];
        _title.SetTitle(title, theme);
    }
}
