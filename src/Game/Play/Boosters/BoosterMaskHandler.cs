namespace Custom;

/// <summary>Tells about the selected booster, and dims all but the board.</summary>
public sealed class BoosterMaskHandler : Part
{
    private static readonly Vector2 Place = new(0, 512); // over what the level asks for

    private readonly Image _panel = new();
    private readonly Image _boosterImage = new() { TakesTouches = false };
    private readonly Label _boosterName = new("", 46, GameText.OnBoard);
    private readonly Label _description = new("", 36, GameText.OnCream);

    public BoosterMaskHandler() : base("BoosterMask", new Canvas { SortingLayer = "Canvas", Order = 1 })
    {
        var curtain = Image.Of(Color.Black.WithAlpha(0.5f));
        curtain.TakesTouches = false;
        Add(
            new Thing("Dim", Box.Fill(), new Canvas { SortingLayer = "Background", Order = 2, StandsAlone = true }) { new Thing("Curtain", Box.Everywhere(), curtain) },
            new Thing("Panel", new Box(716, 258), _panel)
            {
                new Thing("Picture", new Box(140, 140, -240, 4), _boosterImage),
                new Thing("Name", new Box(440, 60, 82, 50), _boosterName),
                new Thing("Description", new Box(440, 100, 82, -28), _description),
            });
        Thing.Active = false;
    }

    public void Setup(PlayBoosterInfo booster, Theme theme)
    {
        _panel.Picture = World.Current.Pictures[theme.Panel];
        _boosterImage.Picture = World.Pictures[booster.Picture];
        _boosterName.Text = booster.Name;
        _description.Text = booster.Description;
        if (Thing.Active) return; // from one booster to another
        Thing.Active = true;
        _panel.Thing.SlideTo(Place, 0.25f).From(Place * 1.5f);
    }

    public void Hide() => Thing.Active = false;
}
