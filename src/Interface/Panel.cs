namespace Custom;

/// <summary>
/// What a popup is written on, with a ribbon for its title, and a red button where one may simply close it. Ribbon and frame
/// are dressed as the level is.
/// </summary>
public sealed class Panel : Part
{
    private const float RibbonHeight = 118;
    private const float Overhang = 23; // of the ribbon, on each side
    private const float TitleMargin = 100; // as far as the red button reaches

    private readonly Image _plate = new("panel");
    private readonly TitleHolder _title;

    public Panel(Box place, params ReadOnlySpan<Thing> parts) : base("Panel", place)
    {
        _title = new(Box.Top(place.Size.X + 2 * Overhang, RibbonHeight, y: -RibbonHeight / 2), size: 56, margin: TitleMargin);
        Add(_plate);
        Add(_title.Thing);
        Add(parts);
    }

    public string Title { init => Show(value); }

    /// <summary>It has no ribbon, as it opens over a panel that has one.</summary>
    public bool IsNote { init => _title.Thing.Active = !value; }

    /// <summary>What the red button in the corner does. Without it there is none.</summary>
    public Action Closes
    {
        init => Add(CloseButton = new Thing("Close", Box.TopRight(76, 80, x: -14, y: -54), new Image("button_red_round"), new CustomButton(value)));
    }

    /// <summary>Hangs in place of the ribbon.</summary>
    public TitleBoard Board
    {
        set
        {
            _title.Thing.Active = false;
            Thing.Add(value);
            value.Thing.Index = 0; // behind the red button
        }
    }

    public Thing? CloseButton { get; private set; }

    public void UpdateLevelTitle(int level) => Show($"Level {level}", ThemeHelper.GetTheme(level));

    /// <param name="title">What stands on the ribbon.</param>
    /// <param name="theme">Null for the theme of normal levels.</param>
    public void Show(string title, Theme? theme = null)
    {
        theme ??= ThemeHelper.Themes[Difficulty.NORMAL];
        _plate.Picture = World.Current.Pictures[theme.Panel];
        _title.SetTitle(title, theme);
    }
}
