namespace Custom;

/// <summary>A sign with its name on the bar below the map.</summary>
public sealed class BarButton : Part
{
    private readonly Thing _plate = new("Plate", Box.Top(92, 92), new Image("button_side") { TakesTouches = false }) { Active = false };

    /// <param name="name">What the player reads.</param>
    /// <param name="picture">The picture of its sign.</param>
    /// <param name="x">From the middle of the bar to the right.</param>
    /// <param name="clicked">Leads the player there.</param>
    /// <param name="badge">How much waits there; nothing if null.</param>
    public BarButton(string name, string picture, float x, Action clicked, Func<int>? badge = null) : base(name, Box.Bottom(110, 124, x))
    {
        Add(new TouchArea(), new CustomButton(clicked));
        var icon = new Thing("Icon", Box.Top(80, 80, y: 5), new Image(picture) { TakesTouches = false, Shape = ImageShape.Whole });
        if (badge is not null) icon.Add(new Badge(badge));
        Add(_plate, icon, new("Text", Box.Bottom(110, 36, y: 2), new Label(name, 28, GameText.OnCream)));
    }

    /// <summary>The player is there.</summary>
    public bool IsOpen
    {
        set => _plate.Active = value;
    }
}
