using VelModule.Core;

namespace Custom;

/// <summary>Covers the way from one scene to another with something worth reading.</summary>
public sealed class LoadingPage : Part, IBarrier, IChangeScene
{
    private const int Order = 9_000; // above all popups

    private readonly LoadingBar _bar = new(0, -518);
    private readonly Label _words = new(size: 40, style: GameText.OnCream);
    private readonly Thing _pictures = new("Pictures", new Box(520, 100, y: 2), new Row(gap: 10));

    public LoadingPage() : base("LoadingPage", new Canvas { SortingLayer = "Front", Order = Order })
    {
        Add(new Image("loading_background"));
        Add(
            new Thing("Logo", new Image("logo")) { Position = new(0, 453), Scale = new(0.85f) },
            new Thing("Mascot", new Box(345, 380, 0, 125), new Image("mascot_read")),
            new Thing("Card", new Box(606, 434, 2, -203), new Image("tip_card"))
            {
                new Thing("Title", Box.Top(520, 60, y: 62), new Label("Recipe of the day", 44, GameText.OnRed)),
                _pictures,
                new Thing("Words", new Box(534, 130, y: -106), _words),
            },
            _bar.Thing);
        Barriers.Current.Add(this);
        Thing.Active = false;
    }

    bool IBarrier.IsClosed => Thing.Active;

    public void Show(Tip tip)
    {
        foreach (var picture in _pictures.Children.ToArray()) picture.Destroy();
        var size = Math.Min(84, 470 / tip.Pictures.Length);
        foreach (var names in tip.Pictures) _pictures.Add(Lay(names.Split('+'), size));
        _words.Text = tip.Words;
        _bar.Value = 0;
        Thing.Active = true;
    }

    public void Hide() => Thing.Active = false;

    public void OnChangeSceneUpdate(float progress) => _bar.Value = progress;

    public void OnChangeSceneComplete() { }

    private static Thing Lay(string[] pictures, float size)
    {
        var place = new Thing(pictures[0], new Box(size, size * 1.1f));
        foreach (var picture in pictures) place.Add(new Thing(picture, Box.Fill(), new Image(picture) { Shape = ImageShape.Whole }));
        return place;
    }
}
