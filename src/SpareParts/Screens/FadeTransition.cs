namespace VelModule.Lynxwood;

/// <summary>Fades the old page to a single color, and the new page in from there.</summary>
public sealed class FadeTransition : IPageTransition
{
    private readonly Thing _canvas = TransitionCanvas.Make("[FadeTransition]");
    private readonly Image _cover = new(World.Current.Pictures.Plain);

    /// <param name="duration">Seconds for both halves together.</param>
    public FadeTransition(float duration)
    {
        Duration = duration;
        _canvas.Add(new Thing("Cover", Box.Everywhere(), _cover));
    }

    public float Duration { get; set; }

    public Color FadeColor { get; set; } = Color.Black;

    public Task TransitionOut(PageHandler page) => Fade(0, 1);

    public Task TransitionIn(PageHandler page) => Fade(1, 0);

    private async Task Fade(float from, float to)
    {
        _cover.Tint = FadeColor.WithAlpha(from);
        _canvas.Active = true;
        await _cover.FadeTo(to, Duration / 2).With(Ease.Linear);
        _canvas.Active = false;
    }
}
