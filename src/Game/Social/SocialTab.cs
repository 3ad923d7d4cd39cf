namespace Custom;

/// <summary>Leads to one of the pages that the player can choose at the foot of the screen. The open one rises above the others.</summary>
internal sealed class SocialTab : Part
{
    private readonly Image _plate = new();
    private readonly Thing _sign;
    private readonly Label _name;

    /// <param name="name">What the player reads.</param>
    /// <param name="sign">The name of its picture.</param>
    /// <param name="clicked">Opens the page.</param>
    public SocialTab(string name, string sign, Action clicked) : base(name, new Box(236, 0))
    {
        _sign = new("Sign", new Box(0, 0), new Image(sign) { TakesTouches = false, Shape = ImageShape.Whole });
        _name = new(name, 34);
        Add(_plate, new CustomButton(clicked));
        Add(_sign, new("Name", Box.Bottom(220, 44, y: 4), _name));
    }

    /// <summary>The player sees its page.</summary>
    public bool IsOpen
    {
        set
        {
            _plate.Picture = World.Current.Pictures[value ? "tab_on" : "tab_off"];
            _name.Style = value ? GameText.OnOrange : GameText.OnCream;
            Thing.Box!.Size = new(236, value ? 150 : 108);
            _sign.Box!.Size = new(value ? 88 : 64);
            _sign.Box.Offset = new(0, value ? 20 : 16);
        }
    }
}
