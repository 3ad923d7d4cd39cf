namespace Custom;

/// <summary>Tells about the selected booster, and darkens all that it can't hit. A click there lays it aside.</summary>
public sealed class BoosterMaskHandler : Part
{
    private static readonly Vector2 Place = new(0, 512); // over what the level asks for

    private readonly CustomPlayGameView _view;
    private readonly BoosterHolder _boosters;
    private readonly Thing _around;
    private PlayBoosterInfo? _booster;
    private readonly Opacity _opacity = new();
    private readonly Image _panel = new();
    private readonly Image _boosterImage = new() { TakesTouches = false };
    private readonly Label _boosterName = new("", 46, GameText.OnBoard);
    private readonly Label _description = new("", 36, GameText.OnCream);

    public BoosterMaskHandler(CustomPlayGameView view, BoosterHolder boosters) : base("BoosterMask", new Canvas { SortingLayer = "Canvas", Order = 1 })
    {
        (_view, _boosters) = (view, boosters);
        _around = new("Around", Box.Fill(), _opacity, new Button(() => boosters.Select(null)));
        Add(
            _around,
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
        _booster = booster;
        _panel.Picture = World.Current.Pictures[theme.Panel];
        _boosterImage.Picture = World.Pictures[booster.Picture];
        _boosterName.Text = booster.Name;
        _description.Text = booster.Description;
        if (Thing.Active) return; // from one booster to another
        Thing.Active = true;
        Darken();
        _panel.Thing.SlideTo(Place, 0.25f).From(Place * 1.5f);
    }

    public void Hide()
    {
        Thing.Active = false;
        while (_around.Children is [var darkness, ..]) darkness.DestroyNow();
    }

    protected override void OnUpdate()
    {
        if (_booster is not null) World.Pictures.Bring(_booster.Tool); // it will strike without a halt
    }

    private void Darken()
    {
        var darkness = new Darkness();
        _around.Add(darkness);
        darkness.Open([_boosters.Thing]);
        darkness.Open([.. _view.Controller.Tiles.Where(tile => _view.CanSee(tile) && tile.Piece is not null && !tile.HasCreator()).Select(tile => new Cell(tile.X, tile.Y))], _view);
        _opacity.FadeTo(1, 0.2f).From(0);
    }
}
