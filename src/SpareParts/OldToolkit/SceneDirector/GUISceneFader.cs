namespace Coppermere.OldToolkit;

/// <summary>Darkens the whole screen, above all scenes and popups.</summary>
public sealed class GUISceneFader : SingletonComponent<GUISceneFader>
{
    private const int Order = 1001;

    private Image? _cover;
    private Color _fadeColor = Color.Black.WithAlpha(0.3f);

    public Color FadeColor
    {
        get => _fadeColor;
        private set
        {
            _fadeColor = value;
            if (_cover is null) return;
            _cover.Tint = value;
            _cover.Thing.Active = value.A > 0;
        }
    }

    public void FadeIn(float seconds) => Fade(0, seconds).Forget();

    public void FadeOut(float seconds, float alpha) => Fade(alpha, seconds).Forget();

    protected override void Init()
    {
        _cover = Image.Of(FadeColor);
        _cover.TakesTouches = false;
        Thing.Add(new Thing("Cover", new Canvas { SortingLayer = "Front", Order = Order }) { new Thing("Black", Box.Everywhere(), _cover) });
    }

    // A new fade doesn't stop one that is running. The one that ends last decides the color.
    private async Task Fade(float alpha, float seconds)
    {
        var (start, end) = (Color.Black.WithAlpha(FadeColor.A), Color.Black.WithAlpha(alpha));
        for (var elapsed = 0f; elapsed < seconds; await Wait.NextFrame())
        {
            elapsed += Clock.Delta;
            FadeColor = Color.Lerp(start, end, Math.Clamp(elapsed / seconds, 0, 1));
        }
    }
}
