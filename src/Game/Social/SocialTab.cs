namespace Custom;

/// <summary>A tab at the bottom of the screen. The tab of the open page is taller than the others.</summary>
internal sealed class SocialTab : Part
{
    private readonly Image _plate = new();
    private readonly Thing _icon;
    private readonly Label _name;

    /// <param name="name">Text on the tab.</param>
    /// <param name="icon">Name of the picture on the tab.</param>
    public SocialTab(string name, string icon, Action clicked) : base(name, new Box(236, 0))
    {
        _icon = new("Icon", new Box(0, 0), new Image(icon) { TakesTouches = false, Shape = ImageShape.Fitted });
        _name = new(name, 34);
        Add(_plate, new CustomButton(clicked));
        Add(_icon, new("Name", Box.Bottom(220, 44, y: 4), _name));
    }

    /// <summary>Highlights the tab of the open page.</summary>
    public bool IsOpen
    {
        set
        {
            _plate.Picture = World.Current.Pictures[value ? "tab_on" : "tab_off"];
            _name.Style = value ? GameText.OnOrange : GameText.OnCream;
            Thing.Box!.Size = new(236, value ? 150 : 108);
            _icon.Box!.Size = new(value ? 88 : 64);
            _icon.Box.Offset = new(0, value ? 20 : 16);
        }
    }
}
