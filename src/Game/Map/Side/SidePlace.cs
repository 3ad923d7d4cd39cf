namespace Custom;

/// <summary>Shows a button at the side of the map while there is something behind it.</summary>
internal sealed class SidePlace : Part
{
    private readonly SideButton _button;
    private readonly Image _picture = new() { TakesTouches = false, Shape = ImageShape.Whole };
    private readonly Label _text = new("", 24, GameText.OnBoard);

    public SidePlace(SideButton button) : base(button.Name, new Box(92, 118))
    {
        _button = button;
        Add(
            new Thing("Plate", Box.Top(84, 88), new Image("button_side"), new CustomButton(() => button.Open().Forget()))
            {
                new Thing("Picture", new Box(72, 72, 0, 4), _picture),
                new Badge(button.Badge).Thing,
            },
            new("Label", Box.Bottom(92, 34), new Image("label_dark") { TakesTouches = false }) { new Thing("Text", Box.Fill(0, 2, 0, 0), _text) });
    }

    /// <param name="hasRoom">It may be there.</param>
    public void Look(bool hasRoom)
    {
        Thing.Active = hasRoom && _button.IsShown();
        if (!Thing.Active) return;
        _text.Text = _button.Text();
        _picture.Picture = World.Current.Pictures[_button.Picture()];
    }
}
