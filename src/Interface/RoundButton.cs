namespace Custom;

/// <summary>Round button with an icon.</summary>
public sealed class RoundButton : Part
{
    private const float SignShare = 0.64f; // of the width

    private readonly Image _sign = new() { TakesTouches = false };

    /// <param name="sign">Name of the icon's picture.</param>
    public RoundButton(string name, string sign, Box place, Action clicked) : base(name, place)
    {
        Icon = sign;
        var size = place.Size.X * SignShare;
        Add(new Image("button_blue_round"), new CustomButton(clicked));
        Add(new Thing("Sign", new Box(size, size, 0, 4), _sign));
    }

    public string Icon
    {
        set => _sign.Picture = World.Current.Pictures[value];
    }
}
