namespace Custom;

/// <summary>Round button with an icon.</summary>
public sealed class RoundButton : Part
{
    private const float IconShare = 0.64f; // size of the icon, as a share of the button's width

    private readonly Image _icon = new() { TakesTouches = false };

    /// <param name="icon">Name of the icon's picture.</param>
    public RoundButton(string name, string icon, Box place, Action clicked) : base(name, place)
    {
        Icon = icon;
        var size = place.Size.X * IconShare;
        Add(new Image("button_blue_round"), new CustomButton(clicked));
        Add(new Thing("Icon", new Box(size, size, 0, 4), _icon));
    }

    public string Icon
    {
        set => _icon.Picture = World.Current.Pictures[value];
    }
}
