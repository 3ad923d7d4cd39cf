using VelModule.Core;

namespace Custom;

/// <summary>Loading screen between two scenes, with a tip to read.</summary>
public sealed class LoadingPage : Part, IBarrier, ISceneCover
{
    private const int Order = 9_000; // sorting order, in front of all popups

    private const float FadeSeconds = 0.25f;

    private readonly Opacity _opacity = new();
    private readonly TipCard _card = new(2, -203);
    private readonly LoadingBar _bar = new(0, -518);
    private Tip? _tip;

    public LoadingPage() : base("LoadingPage", new Canvas { SortingLayer = "Front", Order = Order })
    {
        Add(_opacity);
        Add(
            new Thing("Background", new Box(5 * Canvas.Width, 3 * Canvas.Height), new Image("loading_background") { Shape = ImageShape.Tiled }),
            new Thing("Logo", new Image("logo")) { Position = new(0, 453), Scale = new(0.85f) },
            new Thing("Mascot", new Box(345, 380, 0, 125), new Image("mascot_read")),
            _card.Thing,
            _bar.Thing);
        Barriers.Current.Add(this);
        Thing.Active = false;
    }

    bool IBarrier.IsClosed => Thing.Active;

    public void Show() => Show(Tip.PickRandom(_tip));

    public void Show(Tip tip)
    {
        World.Current.Motions.Stop(Thing); // the page may still be fading out after another change of the scene
        _tip = tip;
        _card.Show(tip);
        (_bar.Value, _bar.Text) = (0, "Loading...");
        _opacity.Value = 1;
        Thing.Active = true;
    }

    /// <summary>Called when loading has finished, but the player may still be reading the tip. A click then continues.</summary>
    public void OfferToContinue() => _bar.Text = "Click to go on";

    public void Hide() => _opacity.FadeTo(0, FadeSeconds).Then(() => Thing.Active = false);

    public void OnChangeSceneUpdate(float progress) => _bar.Value = progress;

    public void OnChangeSceneComplete() { }
}
