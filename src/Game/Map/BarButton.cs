namespace Custom;

/// <summary>An icon with a label on the bar below the map.</summary>
public sealed class BarButton : Part
{
    private readonly Thing _plate = new("Plate", Box.Top(92, 92), new Image("button_side") { TakesTouches = false }) { Active = false };

    /// <param name="name">Label below the icon.</param>
    /// <param name="x">Distance from the center of the bar; positive is right.</param>
    /// <param name="badge">Number on the badge; null for no badge.</param>
    public BarButton(string name, string picture, float x, Action clicked, Func<int>? badge = null) : base(name, Box.Bottom(110, 124, x))
    {
        Add(new TouchArea(), new CustomButton(clicked));
        var icon = new Thing("Icon", Box.Top(80, 80, y: 5), new Image(picture) { TakesTouches = false, Shape = ImageShape.Fitted });
        if (badge is not null) icon.Add(new Badge(badge));
        Add(_plate, icon, new("Text", Box.Bottom(110, 36, y: 2), new Label(name, 28, GameText.OnCream)));
    }

    /// <summary>Highlights the button while its page is open.</summary>
    public bool IsOpen
    {
        set => _plate.Active = value;
    }
}
