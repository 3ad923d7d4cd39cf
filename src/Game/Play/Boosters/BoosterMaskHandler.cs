namespace Custom;

/// <summary>Explains the selected booster, and darkens everything it can't hit. A click on a dark part deselects the booster.</summary>
public sealed class BoosterMaskHandler : Part
{
    private readonly CustomPlayGameView _view;
    private readonly BoosterHolder _boosters;
    private readonly Focus _focus;
    private readonly Thing _darkArea;
    private PlayBoosterInfo? _booster;
    private Button? _focused; // button with the keyboard focus; its frame isn't darkened
    private readonly Opacity _opacity = new();
    private readonly Image _panel = new();
    private readonly Image _boosterImage = new() { TakesTouches = false };
    private readonly Label _boosterName = new("", 46, GameText.OnBoard) { Shrinks = true };
    private readonly Label _description = new("", 36, GameText.OnCream);

    /// <param name="boosters">The booster buttons. They are not darkened.</param>
    /// <param name="focus">Keyboard focus of the booster buttons.</param>
    public BoosterMaskHandler(CustomPlayGameView view, BoosterHolder boosters, Focus focus)
        : base("BoosterMask", new Canvas { SortingLayer = "Canvas", Order = 1 })
    {
        (_view, _boosters, _focus) = (view, boosters, focus);
        _darkArea = new("DarkArea", Box.Fill(), _opacity, new Button(() => boosters.Select(null)));
        Add(
            _darkArea,
            new Thing("Panel", new Box(0, 0), _panel)
            {
                new Thing("Picture", new Box(140, 140), _boosterImage),
                new Thing("Name", new Box(0, 0), _boosterName),
                new Thing("Description", new Box(0, 0), _description),
            });
        Thing.Active = false;
        view.LayoutChanged += Arrange;
    }

    public void Setup(PlayBoosterInfo booster, Theme theme)
    {
        _booster = booster;
        _panel.Picture = World.Current.Pictures[theme.Panel];
        _boosterImage.Picture = World.Pictures[booster.Picture];
        _boosterName.Text = booster.Name;
        _description.Text = booster.Description.ReplaceLineEndings(" "); // without line breaks, because the label wraps the text itself
        if (Thing.Active) return; // the explanation is already open, because another booster was selected
        Thing.Active = true;
        Arrange();
        _opacity.FadeTo(1, 0.2f).From(0);
        _panel.Thing.SlideTo(_panel.Thing.Position, 0.25f).From(_panel.Thing.Position * 1.5f);
    }

    public void Hide()
    {
        Thing.Active = false;
        _darkArea.Clear();
    }

    protected override void OnUpdate()
    {
        if (_booster is not null) World.Pictures.Preload(_booster.AnimationPicture); // loads the picture of the animation before the booster is used
        if (_focused != _focus.Button) Darken();
    }

    private void Arrange()
    {
        if (!Thing.Active) return;
        World.Motions.Stop(_panel.Thing);
        var help = _view.Layout.Help;
        help.Place.Put(_panel.Thing);
        _panel.Thing.Box!.Size = help.Size;
        help.Picture.Put(_boosterImage.Thing);
        help.Name.Put(_boosterName.Thing);
        help.Text.Put(_description.Thing);
        Darken();
    }

    private void Darken()
    {
        _focused = _focus.Button;
        _darkArea.Clear();
        var darkness = new DarkOverlay();
        _darkArea.Add(darkness);
        darkness.Open([_boosters.Thing]);
        var pieces = _view.Controller.Tiles.Where(tile => _view.CanSee(tile) && tile.Piece is not null && !tile.HasCreator());
        darkness.Open([.. pieces.Select(tile => new Cell(tile.X, tile.Y))], _view);
    }
}
