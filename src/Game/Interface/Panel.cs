namespace Custom;

/// <summary>What a popup is written on, with a ribbon for its title. Both are dressed as the level is.</summary>
public sealed class Panel : Part
{
    private readonly Image _plate = new();
    private readonly Ribbon _ribbon = new(Box.Top(520, 188, y: -86), size: 54);

    public Panel(Box place, params ReadOnlySpan<Thing> parts) : base("Panel", place)
    {
        Add(_plate);
        Add(_ribbon.Thing);
        Add(parts);
    }

    public void Show(string title, Theme theme)
    {
        _plate.Picture = World.Current.Pictures[theme.Panel];
        _ribbon.Show(title, theme);
    }
}
